import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOwnSharingState } from '../line-states/own-sharing-state';
import { NoGivingLineComponent } from '../no-giving-line.component';
import { ShareGigasDashboardCmsModel } from './share-gigas-dashboard.cms-model';

/** Tells whether the line takes part in data sharing. */
@Component({
  selector: 'share-gigas-dashboard',
  imports: [ModuleBodyHtmlComponent, ModuleImageComponent, ModuleTitleComponent, NoGivingLineComponent],
  template: `
    @if (sharing) {
      <section class="card stack">
        <module-image [src]="cms.image.url" [alternativeText]="cms.image.alternativeText" />
        <module-title [title]="cms.mainTitle" />
        <p role="status">
          <strong>{{ cms.status }}</strong>
          @if (sharing.value(); as state) {
            <span class="tag" [class.bad]="!state.isOn">{{ state.isOn ? cms.activated : cms.desactivated }}</span>
          } @else if (sharing.state() === 'error') {
            <span class="failure">{{ cms.microError }}</span>
          } @else {
            <span class="spinner"></span>
          }
        </p>
        <module-body-html class="soft" [htmlBody]="cms.htmlBody" />
      </section>
    } @else {
      <no-giving-line />
    }
  `,
  styles: `
    section {
      gap: var(--space-s);
      text-align: center;
    }

    module-image {
      min-height: 104px;
    }

    p {
      display: flex;
      min-height: 28px;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: 0 var(--space-s);
    }

    .failure {
      color: var(--bad);
    }

    .spinner {
      width: 20px;
      height: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareGigasDashboardComponent {
  protected readonly cms = injectCmsModule(new ShareGigasDashboardCmsModel());
  protected readonly sharing = injectOwnSharingState();
}
