import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectLine } from '@app/customer/active-line/block-line';
import { InsuranceOffersComponent } from '@app/domain/insurance/insurance-offers/insurance-offers.component';
import { DeviceOffer, LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { ContractMobileInsuranceBoxCmsModel } from './contract-mobile-insurance-box.cms-model';

/** The offers to insure the line's devices, for any page. Without one it takes no room. */
@Component({
  selector: 'contract-mobile-insurance-box',
  imports: [InsuranceOffersComponent],
  template: `
    @let shown = offers.value() ?? [];
    @if (shown.length) {
      <insurance-offers [cms]="cms" [offers]="shown" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractMobileInsuranceBoxComponent {
  protected readonly cms = injectCmsModule(new ContractMobileInsuranceBoxCmsModel());
  private readonly line = injectLine();
  private readonly page = injectPage();
  private readonly devices = inject(LineDevicesProvider);

  protected readonly offers = blockData(() => this.getInfoVap(), { onEntry: true });

  private async getInfoVap(): Promise<DeviceOffer[]> {
    if (!this.line || !this.cms.isOfferedOn(this.page.pageId())) return [];
    const { phoneNumber } = this.line;
    return this.devices.getOffers(phoneNumber, this.cms, getPhoneTypeByPhoneNumber(phoneNumber));
  }
}
