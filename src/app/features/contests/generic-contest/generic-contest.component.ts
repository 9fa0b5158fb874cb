import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { Analytics } from '@app/shell/analytics/analytics';
import { GenericContestCmsModel } from './generic-contest.cms-model';

/** A draw that one tap enters. Only analytics hears of it: nothing goes to the backend, and nothing is stored. */
@Component({
  selector: 'generic-contest',
  imports: [CmsPillComponent, ModuleBodyHtmlComponent, ModuleImageComponent],
  template: `
    <section class="card stack list">
      <module-image
        class="wide"
        [src]="cms.urlContestImage.url"
        [alternativeText]="cms.urlContestImage.alternativeText"
      />
      <module-body-html [htmlBody]="cms.htmlBody" />
      <div aria-live="polite">
        @if (showButton()) {
          <button class="button" type="button" (click)="participateOnContest()">{{ cms.literalButton }}</button>
        } @else {
          <strong>{{ cms.literalHasParticipated }}</strong>
        }
      </div>
      <div class="rows">
        <module-link [cmsModuleInput]="cms.linkToRenove" />
        <module-link [cmsModuleInput]="cms.linkToLegalInfo" />
      </div>
    </section>
  `,
  styles: `
    strong {
      display: grid;
      min-height: 52px;
      color: var(--good);
      place-items: center;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericContestComponent {
  protected readonly cms = injectCmsModule(new GenericContestCmsModel());
  protected readonly showButton = signal(true);
  private readonly analytics = inject(Analytics);

  protected participateOnContest(): void {
    this.analytics.sendEventTrack(this.cms.eventCategoryGA, this.cms.eventActionGA, this.cms.eventLabelGA);
    this.showButton.set(false);
  }
}
