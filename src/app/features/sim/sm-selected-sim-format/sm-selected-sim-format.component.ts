import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { officeHoursAlert } from '@app/domain/addresses/select-office/office';
import { injectOfficePicker } from '@app/domain/addresses/select-office/office-picker';
import { DeliverySiteType, GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { GeographicSiteProvider, VapIdType } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ReplacementHeadComponent } from '../replacement/replacement-head.component';
import { SimHolderProvider } from '../replacement/sim-holder.provider';
import {
  REPLACEMENT_STEPS,
  SMStorageDataModel,
  SimManagementConstants,
  getOperationSubtype,
  recordFor,
  simReplacementFlow,
} from '../replacement/sim-replacement';
import { injectSimNotice } from '../sim-notice';
import { getDeliveryMethods } from './delivery-methods';
import { SmSelectedSimFormatCmsModel } from './sm-selected-sim-format.cms-model';

/** The third step for a physical card, whatever the name of the class says: how it reaches the customer. */
@Component({
  selector: 'sm-selected-sim-format',
  imports: [
    BlockFrameComponent,
    ChoicesComponent,
    FoldingCardComponent,
    ModuleImageComponent,
    ReplacementHeadComponent,
    StepFrameComponent,
    StepLostComponent,
  ],
  templateUrl: './sm-selected-sim-format.component.html',
  styleUrl: '../sim.css',
  styles: `
    .links {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SMSelectedESimFormatComponent {
  protected readonly cms = injectCmsModule(new SmSelectedSimFormatCmsModel());
  private readonly flow = injectFlow(simReplacementFlow);
  protected readonly record = recordFor(SimManagementConstants.formatPhysicalSim, this.flow.record());
  protected readonly openLink = injectOpenLink();
  private readonly holders = inject(SimHolderProvider);
  private readonly geographicSites = inject(GeographicSiteProvider);
  private readonly notify = injectSimNotice();
  private readonly pickOffice = injectOfficePicker((office) => office.id && this.pickedOffice.set(office));

  protected readonly totalSteps = REPLACEMENT_STEPS;
  protected readonly postOffice = DeliverySiteType.ESTAFETA;
  protected readonly offer = blockData(async () => this.record && this.load(this.record));
  private readonly pickedOffice = signal<GeographicSiteModel | undefined>(undefined);
  private readonly office = computed(
    () => this.pickedOffice() ?? this.offer.value()?.office ?? new GeographicSiteModel(),
  );
  private readonly methods = computed(() => {
    const offer = this.offer.value();
    return offer ? getDeliveryMethods(this.cms, offer.sites, this.office(), offer.homeAddress) : [];
  });
  protected readonly choices = computed(() =>
    this.methods().map(({ sendTypeName, sendType, totalCost, address }) => ({
      value: sendTypeName,
      label: `${sendType} ${totalCost}`,
      detail: address,
    })),
  );
  protected readonly selectedSend = signal('');
  /** None either when another office has withdrawn the chosen method. */
  protected readonly delivery = computed(() =>
    this.methods().find(({ sendTypeName }) => sendTypeName === this.selectedSend()),
  );

  protected selectOffice(record: SMStorageDataModel): void {
    void this.pickOffice(this.cms.linkSelectOffices, record.line.phoneNumber, getOperationSubtype(record));
  }

  protected showInfo(method: DeliverySiteType): void {
    const { cms } = this;
    const own = {
      [DeliverySiteType.MENSAJERO]: cms.moreInfoMensajero,
      [DeliverySiteType.ESTAFETA]: cms.moreInfoCorreos,
      [DeliverySiteType.CORREOS_BUZON]: cms.moreInfoBuzon,
      [DeliverySiteType.PICKUP_POINT]: cms.moreInfoPickup,
    }[method];
    this.showList(cms.moreInfoTitle, [cms.moreInfoDefaultI, cms.moreInfoDefaultII, own, cms.moreInfoDefaultIII]);
  }

  protected showInfoEntregaCorreos(): void {
    const { title = '', message } = officeHoursAlert(this.office());
    this.inform(title, message);
  }

  protected showMoreInfoTienda(): void {
    const { cms } = this;
    this.showList(cms.literalAlertTitle, [cms.moreInfoShopI, cms.moreInfoShopII, cms.moreInfoShopIII]);
  }

  protected goNextStep(): void {
    this.flow.update({ holder: this.offer.value()?.holder, delivery: this.delivery() });
    void this.openLink(this.cms.linkConfirmData);
  }

  private showList(title: string, texts: string[]): void {
    const items = texts.filter(Boolean).map((text) => `<li>${text}</li>`);
    this.inform(title, `<ul>${items.join('')}</ul>`);
  }

  private inform(title: string, message?: string): void {
    this.notify({ title, message, button: this.cms.literalCerrarButton || this.cms.literalAlertOkButton });
  }

  private async load(record: SMStorageDataModel) {
    const { holder, customerId, home } = await this.holders.forCard(record.line);
    const sites = await this.geographicSites.getData({
      customerId,
      vapId: this.cms.vapId || VapIdType.SIM,
      city: home.city,
      postCode: home.postCode,
      shipment: { simReason: getOperationSubtype(record) },
    });
    return {
      holder,
      sites,
      office: sites.getOfficeByPostCode(home.postCode),
      homeAddress: home.getStringAddress(),
    };
  }
}
