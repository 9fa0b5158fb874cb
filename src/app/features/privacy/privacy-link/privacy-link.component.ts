import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AgreementListModel } from '@app/domain/agreements/agreement.model';
import { errorCodeOf } from '@app/shell/http/refusal';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginProvider } from '@app/signin/login.provider';
import { CustomerConsentsProvider } from '../consents/customer-consents.provider';
import { PrivacyLinkCmsModel } from './privacy-link.cms-model';

/** By this code the backend says that there are none. */
const NO_CONSENTS = 118;

/** Leads to the review of the consents the first time, and to their settings from then on. Companies have neither. */
@Component({
  selector: 'privacy-link',
  imports: [CmsPillComponent],
  template: `
    @if (!hideLink) {
      <module-link class="card" [cmsModuleInput]="link()" [doClick]="onLinkClick" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyLinkComponent {
  private readonly cms = injectCmsModule(new PrivacyLinkCmsModel());
  private readonly consents = inject(CustomerConsentsProvider);
  private readonly duringReading = injectReading();
  private readonly alerts = inject(AlertProvider);
  private readonly isAway = injectIsAway();
  private readonly openLink = injectOpenLink();

  protected readonly hideLink = inject(LoginProvider).getLoginType() === LoginIdType.CIF;
  protected readonly link = signal(this.cms.cmsLinkToPrivacyReview);
  protected readonly onLinkClick = () => void this.openConsents();

  private async openConsents(): Promise<void> {
    const { cms } = this;
    const consents = await this.duringReading(this.consents.getConsents(), cms.literalSpinnerPrivacidad).catch(
      (failure: unknown) => (errorCodeOf(failure) === NO_CONSENTS ? new AgreementListModel() : undefined),
    );
    if (this.isAway()) return;
    if (!consents)
      return this.alerts.tell({
        kind: 'error',
        title: cms.literalNavigationErrorTitle,
        message: cms.literalNavigationErrorSubtitle,
      });
    const needsReview = consents.getAllAgreements().length > 0 && !consents.getCompletionDate();
    this.link.set(needsReview ? cms.cmsLinkToPrivacyReview : cms.cmsLinkToPrivacyPolicy);
    await this.openLink(this.link());
  }
}
