import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData, blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { DeviceCharacteristicName } from '@app/customer/customer-view/characteristics.model';
import { insurableDeviceParam, insurableOrderParam } from '@app/domain/insurance/insurance-params';
import { LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { ProductOrderCategory } from '@app/domain/orders/product-order/order-requests';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { ProductOfferingProvider } from '@app/domain/products/offerings/product-offering.provider';
import { injectChange } from '@app/shell/change/change';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { isLandLine } from '@app/shell/format/phones';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { PriceComponent } from '@app/shell/price/price.component';
import { insuranceTypeParam } from '../device-params';
import { ContractMobileInsuranceCmsModel } from './contract-mobile-insurance.cms-model';
import { InsuranceOffer, offersOf } from './insurance-offer';

/** The state of an insurance that the backend has turned down. */
const REFUSED = 'RECHAZADO';

const asDigits = (date: string): string => date.split('/').slice(0, 3).join('');

/** Chooses and contracts the insurance of the device that an offer was about. */
@Component({
  selector: 'contract-mobile-insurance',
  imports: [
    AcceptConditionsComponent,
    AlertWarningNewComponent,
    BlockFrameComponent,
    ChoicesComponent,
    CmsPillComponent,
    ModuleImageComponent,
    ModuleTitleComponent,
    PhoneNumberPipe,
    PriceComponent,
    StepLostComponent,
  ],
  templateUrl: './contract-mobile-insurance.component.html',
  styles: `
    dl.card {
      padding-block: var(--space-s);
    }

    .tag {
      align-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractMobileInsuranceComponent {
  protected readonly cms = injectCmsModule(new ContractMobileInsuranceCmsModel());
  protected readonly line = injectLine();
  protected readonly order = injectPageParam(insurableOrderParam);
  protected readonly deviceName = injectPageParam(SharedNavParamKey.idProductMoreInfo);
  protected readonly change = injectChange({ once: true });
  private readonly changes = inject(ChangesUnderWay);
  private readonly devices = inject(LineDevicesProvider);
  private readonly offerings = inject(ProductOfferingProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();

  private readonly cvProduct = injectPageParam(insurableDeviceParam);
  private readonly isOfLandline = isLandLine(this.line?.phoneNumber ?? '');
  protected readonly hasImei = this.cvProduct
    ? !!this.cvProduct.productCharacteristic.getProductCharacteristicByName(DeviceCharacteristicName.IMEI)
    : !this.isOfLandline;

  protected readonly insurances = blockData(() => this.loadViewModel(), { isEmpty: (offers) => !offers.length });
  /** Tells, after an order without an answer, whether that was made. */
  private readonly insured = blockDataAbout(
    this.line,
    async ({ phoneNumber }) => (this.changes.lost ? this.devices.getInsurances(phoneNumber) : []),
    { rereadAfter: 'lostAnswers' },
  );
  protected readonly isInsured = computed(
    () => !!this.insured?.value()?.some(({ id, state }) => id === this.order?.id && state !== REFUSED),
  );
  protected readonly choices = computed<Choice[]>(() =>
    (this.insurances.value() ?? []).map(({ id, name, description, price }) => ({
      value: id,
      label: name,
      detail: description,
      price: { amount: price, unit: '€/mes' },
    })),
  );
  protected readonly selectedId = linkedSignal(() => (this.choices().length === 1 ? this.choices()[0].value : ''));
  protected readonly insuranceSelected = computed(() =>
    this.insurances.value()?.find(({ id }) => id === this.selectedId()),
  );
  /** Each kind has conditions of its own: another choice is accepted anew. */
  protected readonly checkBoxStatus = linkedSignal({ source: this.selectedId, computation: (): boolean => false });

  protected readonly acceptance = [
    this.cms.literalAccept,
    this.cms.cmsLinkMultiSelectDoc.with({ title: this.cms.litralLegalConditions }),
    `. ${this.cms.literalAcceptIPID}`,
    this.cms.cmsLinkMultiSelectDoc.with({ title: this.cms.literalIPID }),
  ];

  protected readonly goToMultiLanguage = (): Promise<boolean> =>
    this.openLink(this.cms.cmsLinkMultiSelectDoc, give(insuranceTypeParam, this.insuranceSelected()));

  protected async clickContractButton(): Promise<void> {
    const { cms, order } = this;
    const offer = this.insuranceSelected();
    if (!order || !offer) return;
    const isDone = await this.change.run({
      send: () =>
        this.orders.postData({
          phoneNumbers: [order.id],
          type: this.isOfLandline ? 'FIJO' : 'MOVIL',
          productId: offer.id,
          category: ProductOrderCategory.CONTRATAR_SEGURO_MOVIL,
        }),
      waitText: cms.literalLoading,
      done: offer.requiredVerificacion
        ? { title: cms.literalOkWithVerificationTitle, message: cms.literalOkWithVerificationMessage }
        : { title: cms.literalOkTitle, message: cms.literalOkSubtitle },
      failed: { title: cms.literalErrorTitle, message: cms.orderKoMsg },
    });
    if (isDone) await this.close();
  }

  private async loadViewModel(): Promise<InsuranceOffer[]> {
    const { line, order } = this;
    if (!line || !order || !this.deviceName) return [];
    const answer = await this.offerings.getDataRequestOfferingMobileInsurance(
      line.phoneNumber,
      {
        clusterId: order.idCluster,
        sapId: order.idSAP,
        brand: order.description,
        model: order.modelo,
        gama: order.gama,
      },
      this.cms.channelAccountCode,
      {
        dateStartDiscountInsurance: asDigits(order.fechaIniPromo),
        dateEndDiscountInsurance: asDigits(order.fechaFinPromo),
      },
    );
    return offersOf(order, answer.getAllProductOffering(), this.cms);
  }
}
