import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectReading } from '@app/cms/block/reading';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { isLandLine } from '@app/shell/format/phones';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { GENERIC_OFFER_ICON, findCampaignPicture } from '../campaigns/campaign-pictures';
import { ChosenOffer, giveOffer } from '../campaigns/chosen-offer';
import { CampaignModel } from '../campaigns/comercial-campaign.model';
import { ComercialCampaignProvider } from '../campaigns/comercial-campaign.provider';
import { MyCustomOffersCmsModel } from './my-custom-offers.cms-model';

/** The customer's open offers, line by line. Nothing for a customer who has none. */
@Component({
  selector: 'my-custom-offers',
  imports: [BlockFrameComponent, IconComponent, ModuleTitleComponent, PhoneNumberPipe],
  template: `
    @if (lines.state() !== 'empty') {
      <app-block-frame [data]="lines" errorText="No hemos podido cargar tus ofertas.">
        <div class="stack">
          @for (line of listOffers(); track $index) {
            <section class="card list">
              <module-title [title]="line.literalTitle + ': ' + (line.phoneNumber | phoneNumber)" />
              <ul class="rows">
                @for (item of line.offers; track $index) {
                  <li>
                    <button
                      class="offer"
                      type="button"
                      (click)="navigateToOfferDetails(item.campaign, line.phoneNumber)"
                    >
                      <img alt="" [src]="item.picture" />
                      <span class="texts">
                        <strong>{{ item.campaign.nomCampaign }}</strong>
                        <span class="soft">{{ item.campaign.desc }}</span>
                      </span>
                      <app-icon src="assets/icon/siguiente.svg" />
                    </button>
                  </li>
                }
              </ul>
            </section>
          }
        </div>
      </app-block-frame>
    }
  `,
  styleUrl: '../campaigns/offer-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyCustomOffersComponent {
  private readonly cms = injectCmsModule(new MyCustomOffersCmsModel());
  private readonly campaigns = inject(ComercialCampaignProvider);
  private readonly duringReading = injectReading();
  private readonly isAway = injectIsAway();
  private readonly openLink = injectOpenLink();

  protected readonly lines = blockData(async () => (await this.campaigns.getData()).linesWithOffers, {
    onEntry: true,
    isEmpty: (lines) => !lines.length,
  });
  protected readonly listOffers = computed(() =>
    (this.lines.value() ?? []).map(({ idUser, openCampaigns }) => ({
      phoneNumber: idUser,
      literalTitle: isLandLine(idUser) ? this.cms.literalLandline : this.cms.literalMobileLine,
      offers: openCampaigns.map((campaign) => ({ campaign, picture: this.pictureOf(campaign) })),
    })),
  );

  protected async navigateToOfferDetails(campaign: CampaignModel, phoneNumber: string): Promise<void> {
    const { codCampaign, isRenewal } = campaign;
    const offer = { codCampaign, phoneNumber };
    const title = isRenewal ? await this.duringReading(this.deviceNameOf(offer), this.cms.literalSpinnerOferta) : '';
    if (this.isAway()) return;
    const link = isRenewal ? this.cms.cmsLinkRenewDetailOffer : this.cms.cmsLinkDetailOffer;
    await this.openLink(link, ...giveOffer(offer), give(SharedNavParamKey.customTitleFromMicro, title));
  }

  /** Without it the renewal's page keeps its own title, and tells of the failure itself. */
  private async deviceNameOf({ codCampaign, phoneNumber }: ChosenOffer): Promise<string> {
    const answer = await this.campaigns.getData(codCampaign, phoneNumber).catch(() => undefined);
    return answer?.getDetailCampaign()?.nomCampaign ?? '';
  }

  private pictureOf({ idProducto }: CampaignModel): string {
    return findCampaignPicture(this.cms.campaignImagesCids, this.cms.images, idProducto).url || GENERIC_OFFER_ICON;
  }
}
