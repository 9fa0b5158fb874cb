import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTurn } from '@app/cms/block/turn';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { GoogleAnalyticsProvider } from '@app/device/analytics/google-analytics.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { injectChange } from '@app/shell/change/change';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { CustomerConsentsProvider } from '../consents/customer-consents.provider';
import { CampaignAction, PrivacyCampaignCardComponent } from './privacy-campaign-card.component';
import { PrivacyCampaignStorageProvider } from './privacy-campaign-storage.provider';
import { PrivacyCampaignCmsModel } from './privacy-campaign.cms-model';
import { Campaign, PrivacyCampaignProvider, acceptanceOf, rejection } from './privacy-campaign.provider';

const CARD_ID = 'privacyCampaign';

/** Asks in a pop-up for the consent to tailored offers. It draws nothing in its page. */
@Component({
  selector: 'privacy-campaign',
  template: '',
  host: { hidden: '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyCampaignComponent {
  private readonly cms = injectCmsModule(new PrivacyCampaignCmsModel());
  private readonly campaigns = inject(PrivacyCampaignProvider);
  private readonly storage = inject(PrivacyCampaignStorageProvider);
  private readonly consents = inject(CustomerConsentsProvider);
  private readonly modals = inject(ModalProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly login = inject(LoginProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly analytics = inject(Analytics);
  private readonly pageViews = inject(GoogleAnalyticsProvider);
  private readonly destroyRef = inject(DestroyRef);
  private readonly inTurn = injectTurn();
  private readonly change = injectChange({ once: true });

  constructor() {
    const logs = inject(LogsProvider);
    this.showIfDue().catch(() => logs.warningLog('PrivacyCampaignComponent', 'not shown: a read failed'));
  }

  private async showIfDue(): Promise<void> {
    const campaign = await this.campaigns.findDue(this.cms);
    if (!campaign || !this.mayShow() || !(await this.inTurn())) return;
    const { asksAgain, views } = campaign;
    if (asksAgain) await this.storage.setLauchedAlert();
    if (!this.mayShow()) return;
    this.storage.setData(false, views + 1);
    this.destroyRef.onDestroy(() => this.modals.closeModalById(CARD_ID));
    const onAnswer = (action: CampaignAction) => this.send(campaign, action);
    const params = { id: CARD_ID, cms: this.cms, asksAgain, onAnswer };
    await this.modals.createAndPresentModalWithOptions(PrivacyCampaignCardComponent, params, {
      enableBackdropDismiss: false,
    });
    if (asksAgain) this.sendPageView();
  }

  /** The dashboard creates its blocks anew for each line. */
  private mayShow(): boolean {
    return !this.destroyRef.destroyed && this.modals.findIndexListModal(({ data }) => data['id'] === CARD_ID) < 0;
  }

  private send(campaign: Campaign, action: CampaignAction): void {
    if (this.change.locked()) return;
    const { cms } = this;
    this.analytics.sendEventTrack(
      cms[`eventCategory${action}`],
      cms[`eventAction${action}`],
      cms[`eventLabel${action}`],
    );
    void this.change.run({
      send: () => this.consents.save(action === 'Accept' ? acceptanceOf(campaign) : rejection),
      waitText: cms.literalSpinner,
      onDone: () => this.storage.setData(true, campaign.views),
      done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
      failed: { title: cms.literalErrorTitle, message: cms.literalErrorSubtitle },
      silent: action === 'Close',
    });
  }

  private sendPageView(): void {
    const [path, userId] = [this.deeplinks.getCurrentRelativePath(), this.customer.getCustomerId()];
    this.pageViews.sendPageViewTrack(
      this.cms.namePageViewTrack,
      path,
      '',
      userId,
      '',
      '',
      null,
      this.login.isUserLogged(),
    );
  }
}
