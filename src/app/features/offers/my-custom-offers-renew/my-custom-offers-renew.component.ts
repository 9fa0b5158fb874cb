import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { officeAddressOf } from '@app/domain/addresses/select-office/office';
import { injectOfficePicker } from '@app/domain/addresses/select-office/office-picker';
import { DeliverySiteType, GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { ProductOrderCategory } from '@app/domain/orders/product-order/order-requests';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { AmountPipe, formatAmount, readAmount } from '@app/shell/format/amount.pipe';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { GENERIC_OFFER_BANNER } from '../campaigns/campaign-pictures';
import { ChosenOffer, injectChosenOffer } from '../campaigns/chosen-offer';
import { DeviceOffer } from '../campaigns/comercial-campaign.model';
import { injectOfferAcceptance } from '../campaigns/offer-acceptance';
import { MyCustomOffersRenewCmsModel } from './my-custom-offers-renew.cms-model';
import { Renewal, RenewalProvider } from './renewal.provider';

let count = 0;

/** A new phone in instalments, by courier or to a post office. */
@Component({
  selector: 'my-custom-offers-renew',
  imports: [
    AcceptConditionsComponent,
    AmountPipe,
    BlockFrameComponent,
    ChoicesComponent,
    ModuleImageComponent,
    StepLostComponent,
  ],
  templateUrl: './my-custom-offers-renew.component.html',
  styleUrls: ['../campaigns/offer-page.css', './my-custom-offers-renew.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyCustomOffersRenewComponent {
  protected readonly cms = injectCmsModule(new MyCustomOffersRenewCmsModel());
  protected readonly offer = injectChosenOffer();
  protected readonly acceptance = injectOfferAcceptance();
  protected readonly pickOffice = injectOfficePicker((office) => this.changeOffice(office));
  protected readonly banner = this.cms.cmsImageRenoveTerminal.url || GENERIC_OFFER_BANNER;
  protected readonly postOffice = DeliverySiteType.ESTAFETA;
  protected readonly factsId = `renewal-facts-${++count}`;
  private readonly renewals = inject(RenewalProvider);
  private readonly alerts = inject(AlertProvider);

  protected readonly renewal = blockData(async () => this.offer && this.renewals.getData(this.offer), {
    rereadAfter: 'lostAnswers',
  });
  protected readonly deliverySelected = signal('');
  protected readonly checked = signal(false);
  private readonly pickedOffice = signal<GeographicSiteModel | undefined>(undefined);
  private readonly office = computed(() => {
    const site = this.pickedOffice() ?? this.renewal.value()?.office;
    return site?.id && !this.cms.deactivateDeliveryPostOffice ? site : undefined;
  });
  /** Whether it can still be bought. */
  protected readonly status = computed(
    () =>
      !this.acceptance.isAccepted() && !!this.renewal.value()?.campaign?.mayBeAccepted(this.cms.literalCodSapDisabled),
  );

  protected readonly facts = computed(() => {
    const { cms } = this;
    const device = this.renewal.value()?.device;
    if (!device) return [];
    const money = (amount: string) => formatAmount(amount) + cms.literalEuroSymbol + cms.literalAsterisco;
    return [
      { label: cms.literalMobile, value: formatPhoneNumber(this.offer?.phoneNumber ?? '') },
      { label: cms.literalTerminal, value: device.terminal },
      { label: cms.literalInitialPayment, value: money(device.initialPayment) },
      { label: cms.literalMonthlyPayment, value: money(device.monthlyPayment) },
      { label: cms.literalNumberPayment, value: device.numberPayments },
      { label: cms.literalPermanence, value: device.permanence && `${device.permanence} ${cms.literalMonths}` },
    ].filter(({ value }) => value);
  });

  protected readonly deliveries = computed<Choice[]>(() => {
    const [renewal, office] = [this.renewal.value(), this.office()];
    if (!renewal) return [];
    const { literalMessenger, literalPostOffice } = this.cms;
    const courier = {
      value: DeliverySiteType.MENSAJERO,
      ...this.describe(literalMessenger, renewal.messenger, renewal.deliveryAddress),
    };
    if (!office) return [courier];
    const address = `${office.name} · ${officeAddressOf(office)}`;
    return [courier, { value: this.postOffice, ...this.describe(literalPostOffice, office, address) }];
  });

  /** When they are read again, the price of the chosen one may be missing. */
  protected readonly hasDelivery = computed(() =>
    this.deliveries().some(({ value, disabled }) => value === this.deliverySelected() && !disabled),
  );

  protected popUpZoomTerminal({ terminal, urlImagenTerminal }: DeviceOffer): void {
    const name = escapeHtml(terminal);
    this.popUp(name, `<img class="img-100" src="${escapeHtml(urlImagenTerminal)}" alt="${name}">`);
  }

  /** An alert cleans the HTML of its message. */
  protected popUpSeeOfferConditions(conditions: string): void {
    this.popUp(this.cms.literalOfferConditions, conditions);
  }

  protected acceptOffer(offer: ChosenOffer, { messenger }: Renewal): Promise<void> {
    const { cms } = this;
    const wzqProductType = this.deliverySelected();
    const office = wzqProductType === this.postOffice ? this.office() : undefined;
    return this.acceptance.accept({
      offer,
      category: ProductOrderCategory.ACEPTAR_CAMPANAS_RENOVE,
      item: { quantity: (office ?? messenger).relatedPartyId, product: { wzqProductType, href: office?.id } },
      done: {
        title: cms.literalTitleBuyOk,
        message: `${cms.literalTextBuyOk} <br><br>${cms.literalSubtextBuyOk} "${cms.literalSeccionBuyOk}"`,
      },
      failed: { title: cms.literalCrmErrorTitle, message: cms.literalTextBuyKo },
      crmError: { title: cms.literalCrmErrorTitle, message: cms.literalCrmErrorSubtitle },
    });
  }

  private changeOffice(site: GeographicSiteModel): void {
    this.pickedOffice.set(site);
    if (!this.office()?.hasPrice && this.deliverySelected() === this.postOffice) this.deliverySelected.set('');
  }

  /** Nobody can choose a delivery that has no price, or nowhere to go. */
  private describe(name: string, site: GeographicSiteModel, address: string): Omit<Choice, 'value'> {
    if (!address) return { label: name, detail: 'No tenemos tu dirección.', disabled: true };
    if (!site.hasPrice)
      return { label: name, detail: 'No hemos podido saber cuánto cuesta este envío.', disabled: true };
    return { label: `${name} ${this.priceOf(site)}`, detail: address };
  }

  private priceOf({ shippingCost }: GeographicSiteModel): string {
    const { literalParenthesesOpen, literalParenthesesClose, literalEuroSymbol, literalFree } = this.cms;
    const price = readAmount(shippingCost) > 0 ? formatAmount(shippingCost) + literalEuroSymbol : literalFree;
    return literalParenthesesOpen + price + literalParenthesesClose;
  }

  private popUp(title: string, message: string): void {
    this.alerts.presentAlert(
      imageAlert({ title, message, closeHandler: () => undefined, enableBackdropDismiss: true }),
    );
  }
}
