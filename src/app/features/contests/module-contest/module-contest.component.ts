import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLineContacts } from '@app/domain/interactions/line-contacts';
import { ModuleContestCmsModel } from './module-contest.cms-model';

/** A contest, which invites until the backend knows of any contact of the line. */
@Component({
  selector: 'module-contest',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, ModuleImageComponent, ModuleTitleComponent],
  template: `
    <app-block-frame keepsRoom [data]="hasUserParticipated">
      <section class="card stack">
        <module-title [title]="cms.literalTitleContest" />
        <module-image class="wide" [src]="cms.contestImage.url" [alternativeText]="cms.contestImage.alternativeText" />
        <module-body-html [htmlBody]="cms.htmlBody" />
        @if (!hasUserParticipated.value()) {
          <button class="button" type="button" (click)="openLink(cms.linkParticipate)">
            {{ cms.literalButtonParticipate }}
          </button>
        }
      </section>
    </app-block-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class moduleContestComponent {
  protected readonly cms = injectCmsModule(new ModuleContestCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly contacts = injectLineContacts();

  protected readonly hasUserParticipated = blockData(async () => (await this.contacts.read()).interactions.length > 0, {
    onEntry: true,
  });
}
