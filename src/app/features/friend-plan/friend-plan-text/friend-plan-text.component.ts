import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { FriendPlanTextCmsModel } from './friend-plan-text.cms-model';

/** How the friend plan works, with the ways to its conditions. */
@Component({
  selector: 'friend-plan-text',
  imports: [ModuleBodyHtmlComponent, ModuleTitleComponent],
  template: `
    <section class="card stack">
      <module-title [title]="cms.title" />
      <module-body-html [htmlBody]="cms.htmlBody" />
      <div class="links">
        @for (entry of links; track $index) {
          <button class="text-link" type="button" (click)="openLink(entry.link)">{{ entry.text }}</button>
        }
      </div>
    </section>
  `,
  styles: `
    .links {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-l);
    }

    .text-link {
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanTextComponent {
  protected readonly cms = injectCmsModule(new FriendPlanTextCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly links = [
    { text: this.cms.literalLegalConditions, link: this.cms.linkLegalConditions },
    { text: this.cms.literalMoreInfo, link: this.cms.linkMoreInfo },
  ].filter(({ text }) => text);
}
