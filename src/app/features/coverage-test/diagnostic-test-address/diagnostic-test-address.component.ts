import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { GeolocationProvider } from '@app/device/location/geolocation.provider';
import { AddressProvider } from '@app/domain/addresses/address/address.provider';
import { IconComponent } from '@app/shell/icon/icon.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { within } from '@app/shell/within';
import { coverageTestFlow, injectTestStart } from '../coverage-test-flow';
import { DiagnosticTestAddressCmsModel } from './diagnostic-test-address.cms-model';
import { DevicePlace, InstalledPlace, getPlaceInstallService, readDevicePlace } from './proposed-places';

/** Indoors a phone may never find its position. */
const PATIENCE = 15000;

/** Proposes where to test: first where the phone is, then where the customer's internet is installed. */
@Component({
  selector: 'diagnostic-test-address',
  imports: [IconComponent, ModuleBodyHtmlComponent, StepFrameComponent, StepLostComponent],
  templateUrl: './diagnostic-test-address.component.html',
  styleUrl: '../coverage-test.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiagnosticTestAddressComponent {
  protected readonly cms = injectCmsModule(new DiagnosticTestAddressCmsModel());
  protected readonly flow = injectFlow(coverageTestFlow);
  protected readonly test = injectTestStart(this.cms.cmsLinkSummary, {
    title: this.cms.literalTitleGescalAddressInstalled,
    message: this.cms.literalTextGescalAddressInstalled,
  });
  private readonly customer = inject(CustomerViewProvider);
  private readonly geolocation = inject(GeolocationProvider);
  private readonly addresses = inject(AddressProvider);
  private readonly openLink = injectOpenLink();

  protected readonly loadingAddress = signal(true);
  private readonly proposed = signal<DevicePlace | InstalledPlace | undefined>(undefined);
  protected readonly address = computed(() => this.proposed()?.address ?? '');
  private installed?: InstalledPlace;

  constructor() {
    if (this.flow.record()) void this.findPlaces();
  }

  protected changeOtherAddress(): void {
    if (this.installed?.address && this.installed.address !== this.address()) this.proposed.set(this.installed);
    else void this.openLink(this.cms.cmsLinkOtherAddress);
  }

  protected confirmAddres(): void {
    const place = this.proposed();
    if (!place) return;
    void this.test.at(async () =>
      'gescal' in place ? this.addresses.getCoordinatesByGescal(place.gescal) : place.coordinates,
    );
  }

  /** Either source may fail: the customer can always type an address. */
  private async findPlaces(): Promise<void> {
    const position = new Promise<string>((resolve, reject) => this.geolocation.getGeolocation(resolve, reject));
    const [answer] = await Promise.all([
      within(PATIENCE, position).catch(() => ''),
      within(PATIENCE, this.customer.getData()).catch(() => undefined),
    ]);
    this.installed = getPlaceInstallService(this.customer.getServices());
    this.proposed.set(readDevicePlace(answer) ?? this.installed);
    this.loadingAddress.set(false);
  }
}
