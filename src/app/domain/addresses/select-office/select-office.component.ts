import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { MapViewComponent } from '@app/device/maps/map-view.component';
import { GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { GeographicSiteProvider, VapIdType } from '@app/domain/orders/delivery-sites/geographic-site.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { FieldComponent } from '@app/shell/form/field.component';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { officeAddressOf, officeHoursAlert, officePositionOf } from './office';
import { SelectOfficeCmsModel } from './select-office.cms-model';

const MARKER = 'assets/icon/ico_logo_correos.svg';
const SELECTED_MARKER = 'assets/icon/ico_logo_correos_selected.svg';

/** The first two digits are those of one of the 52 provinces. */
const isPostCode = (text: string) => /^(0[1-9]|[1-4]\d|5[0-2])\d{3}$/.test(text);

/** The page on which the customer chooses the post office for a delivery. Callers open it by `injectOfficePicker`. */
@Component({
  selector: 'select-office',
  imports: [BlockFrameComponent, ChoicesComponent, FieldComponent, MapViewComponent, StepLostComponent],
  templateUrl: './select-office.component.html',
  styleUrl: './select-office.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectOfficeComponent {
  protected readonly cms = injectCmsModule(new SelectOfficeCmsModel());
  protected readonly phoneNumber = injectPageParam(SharedNavParamKey.msisdn);
  private readonly simReason = injectPageParam(SharedNavParamKey.operationSubtypeNumber);
  private readonly customer = inject(CustomerViewProvider);
  private readonly records = inject(WzqCustomerProvider);
  private readonly sites = inject(GeographicSiteProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly bus = inject(EventBus);
  private readonly close = injectClosePage();

  protected readonly postalCode = signal('');
  protected readonly postalCodeError = signal(false);
  /** The post code that the offices are about; none before the first search and after a refused one. */
  protected readonly searched = signal('');
  protected readonly offices = blockData(() => this.find(), { isEmpty: (offices) => !offices.length });
  protected readonly chosenId = signal('');
  protected readonly chosen = computed(() => this.officeOf(this.chosenId()));

  protected readonly choices = computed(() =>
    (this.offices.value() ?? []).map((office) => ({
      value: office.id,
      label: office.name,
      detail: officeAddressOf(office),
    })),
  );
  protected readonly markers = computed(() =>
    (this.offices.value() ?? []).flatMap((office) => {
      const position = officePositionOf(office);
      const iconUrl = office === this.chosen() ? SELECTED_MARKER : MARKER;
      return position ? [{ id: office.id, title: office.name, position, iconUrl }] : [];
    }),
  );
  protected readonly center = computed(() => {
    const markers = this.markers();
    return (markers.find(({ id }) => id === this.chosenId()) ?? markers.at(0))?.position;
  });

  protected clickGetOffice(event: Event): void {
    event.preventDefault();
    const isValid = isPostCode(this.postalCode());
    this.postalCodeError.set(!isValid);
    this.searched.set(isValid ? this.postalCode() : '');
    this.chosenId.set('');
    void this.offices.restart();
  }

  protected showMoreInfo(id: string): void {
    const office = this.officeOf(id);
    if (office) this.alerts.presentAlert(officeHoursAlert(office));
  }

  protected selectButton(): void {
    this.bus.publish(AppEvents.changeOffice, this.chosen());
    void this.close();
  }

  private officeOf(id: string): GeographicSiteModel | undefined {
    return this.offices.value()?.find((office) => office.id === id);
  }

  private async find(): Promise<GeographicSiteModel[]> {
    const { phoneNumber, simReason } = this;
    const postCode = this.searched();
    if (!phoneNumber || !postCode) return [];
    await this.customer.getData();
    const customerId = this.customer.getDocId();
    const vapId = this.customer.getAppMobileLineServiceByPhoneNumber(phoneNumber) ? VapIdType.MOVIL : VapIdType.FIJO;
    // The backend searches without the customer's town too.
    const record = await this.records.getData(customerId).catch(() => undefined);
    const city = record?.customer.cvPostalContacts.getFirstPostalContact().city ?? '';
    const shipment = simReason ? { simReason } : 'device';
    const answer = await this.sites.getData({ customerId, vapId, city, postCode, shipment });
    return answer.getAllOffice().filter(({ id }) => id);
  }
}
