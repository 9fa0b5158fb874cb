import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { ProductOrderCategory } from '@app/domain/orders/product-order/order-requests';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { isLandLine } from '@app/shell/format/phones';
import { CmsProfile } from '@app/shell/session/line-profile';
import { GENERIC_OFFER_BANNER, findCampaignPicture } from '../campaigns/campaign-pictures';
import { ChosenOffer, injectChosenOffer } from '../campaigns/chosen-offer';
import { CampaignModel } from '../campaigns/comercial-campaign.model';
import { ComercialCampaignProvider } from '../campaigns/comercial-campaign.provider';
import { injectOfferAcceptance } from '../campaigns/offer-acceptance';
import { MyCustomOffersDetailsCmsModel } from './my-custom-offers-details.cms-model';

/** One offer, to read and to accept. */
@Component({
  selector: 'my-custom-offers-details',
  imports: [
    AcceptConditionsComponent,
    BlockFrameComponent,
    CleanHtmlPipe,
    LineRowComponent,
    ModuleBodyHtmlComponent,
    StepLostComponent,
  ],
  templateUrl: './my-custom-offers-details.component.html',
  styleUrl: '../campaigns/offer-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyCustomOffersDetailsComponent {
  protected readonly cms = injectCmsModule(new MyCustomOffersDetailsCmsModel());
  protected readonly offer = injectChosenOffer();
  protected readonly acceptance = injectOfferAcceptance();
  protected readonly profile = isLandLine(this.offer?.phoneNumber ?? '') ? CmsProfile.LANDLINE : CmsProfile.MOBILE;
  private readonly campaigns = inject(ComercialCampaignProvider);

  /** Null when the line doesn't have it any more. Fails where nothing says what the customer would accept. */
  protected readonly campaign = blockDataAbout(this.offer, (offer) => this.findCampaign(offer), {
    rereadAfter: 'lostAnswers',
    isEmpty: (campaign) => !campaign,
  });
  protected readonly checked = signal(false);
  /** Whether it can still be accepted. */
  protected readonly status = computed(
    () => !this.acceptance.isAccepted() && !!this.campaign?.value()?.mayBeAccepted(this.cms.literalCodSapDisabled),
  );
  protected readonly banner = computed(() => {
    const product = this.campaign?.value()?.idProducto ?? '';
    return findCampaignPicture(this.cms.campaignBanners, this.cms.images, product).url || GENERIC_OFFER_BANNER;
  });

  protected acceptOffer(offer: ChosenOffer): Promise<void> {
    const { cms } = this;
    return this.acceptance.accept({
      offer,
      category: ProductOrderCategory.ACEPTAR_CAMPANAS,
      waitText: cms.literalSpinnerContract,
      done: { title: cms.literalContractTitle, message: cms.literalOKContractSubtitle },
      failed: { title: cms.literalContractTitle, message: cms.literalKOContractSubtitle },
      crmError: { title: cms.literalCrmErrorTitle, message: cms.literalCrmErrorSubtitle },
    });
  }

  private async findCampaign({ codCampaign, phoneNumber }: ChosenOffer): Promise<CampaignModel | null> {
    const answer = await this.campaigns.getData();
    const campaign = answer.getCampaignsByPhoneNumber(phoneNumber).getCampaignByCode(codCampaign);
    if (!campaign) return null;
    const { descripcionComercial, desc } = campaign;
    if (!descripcionComercial && !desc && campaign.mayBeAccepted(this.cms.literalCodSapDisabled))
      throw new Error('The offer says neither what it is nor what it costs.');
    return campaign;
  }
}
