import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLine } from '@app/customer/active-line/block-line';
import { Analytics } from '@app/shell/analytics/analytics';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ChosenOffer, giveOffer } from '../campaigns/chosen-offer';
import { CampaignState } from '../campaigns/comercial-campaign.model';
import { ComercialCampaignProvider } from '../campaigns/comercial-campaign.provider';
import { injectTurn } from '@app/cms/block/turn';
import { MyCustomOffersPopUpCmsModel } from './my-custom-offers-popUp.cms-model';

const ADVISED_STATES: string[] = [CampaignState.INFORMADO, CampaignState.PENDIENTE];

/** Tells of the active line's offers, once in a run of the app: of the one that has priority, or of all in general. */
@Component({
  selector: 'my-custom-offers-popUp',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class myCustomOffersPopUp {
  private readonly cms = injectCmsModule(new MyCustomOffersPopUpCmsModel());
  private readonly campaigns = inject(ComercialCampaignProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly analytics = inject(Analytics);
  private readonly openLink = injectOpenLink();
  private readonly inTurn = injectTurn();

  constructor() {
    const line = injectLine();
    if (line && !this.campaigns.isShowCampaign) void this.advise(line.phoneNumber);
  }

  private async advise(phoneNumber: string): Promise<void> {
    const answer = await this.campaigns.getData().catch(() => undefined);
    const campaigns = answer?.getCampaignsByPhoneNumber(phoneNumber).campaignNum ?? [];
    const advised = campaigns.filter(({ codSAP }) => ADVISED_STATES.includes(codSAP));
    if (!advised.length) return;
    const priority = advised.filter(({ idProducto }) => idProducto === this.cms.priorityCampaignCode).at(-1);
    await this.inTurn(() => {
      if (this.campaigns.isShowCampaign) return;
      this.campaigns.isShowCampaign = true;
      if (priority?.codCampaign) this.openPriorityAlert({ codCampaign: priority.codCampaign, phoneNumber });
      else this.openNotice();
    });
  }

  private openNotice(): void {
    const { popUpTitle, popUpSubtitle, popUpTimeout, linkToCmsPage } = this.cms;
    const follow = () => this.openLink(linkToCmsPage);
    this.alerts.presentNBAInfo(popUpTitle, popUpSubtitle, follow, undefined, true, popUpTimeout);
  }

  private openPriorityAlert(offer: ChosenOffer): void {
    const track = (label: string) => this.analytics.sendEventTrack('Dashboard', 'Alert_DI', label);
    const accept = () => {
      track('Lo_quiero');
      return this.openLink(this.cms.cmsLinkDetailOffer, ...giveOffer(offer));
    };
    this.alerts.presentAlert(
      imageAlert({
        title: this.cms.priorityCampaignTitle,
        message: this.cms.priorityCampaignSubtitle,
        imageButtonClass: 'imagePriorityCampaign',
        firstImageHandler: accept,
        firstText: this.cms.literalKoAlert,
        firstHandler: () => track('Mas_tarde'),
        secondText: this.cms.literalOkAlert,
        secondHandler: accept,
        enableBackdropDismiss: false,
        cssClass: 'priority',
      }),
    );
  }
}
