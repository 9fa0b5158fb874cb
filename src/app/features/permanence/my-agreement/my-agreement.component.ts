import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { MyAgreementCmsModel } from './my-agreement.cms-model';

/** The way from a line's page to its permanence. */
@Component({
  selector: 'my-agreement',
  imports: [CmsPillComponent, ModuleTitleComponent],
  template: `
    <section class="card list" [class.untitled]="!cms.title">
      <module-title [title]="cms.title" />
      <module-link [cmsModuleInput]="cms.linkAgreement" (click)="sendGoogleAnalyticsEvent()" />
    </section>
  `,
  styles: `
    .untitled {
      padding-top: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAgreementDetailComponent {
  protected readonly cms = injectCmsModule(new MyAgreementCmsModel());
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly analytics = inject(Analytics);

  protected sendGoogleAnalyticsEvent(): void {
    this.analytics.sendEventTrack('miLinea', 'consultaCompromisoPermanencia', this.activeUser.getLiteralCmsProfile());
  }
}
