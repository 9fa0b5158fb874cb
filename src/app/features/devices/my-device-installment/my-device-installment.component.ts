import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { DeviceOfferComponent } from '@app/domain/insurance/insurance-offers/device-offer.component';
import { LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { give } from '@app/shell/navigation/nav-param';
import { PriceComponent } from '@app/shell/price/price.component';
import { CmsProfile, PhoneLineType } from '@app/shell/session/line-profile';
import { MyDeviceInstallmentItemViewModel, figuresOf } from '../device-figures';
import { positionParam } from '../device-params';
import { MyDeviceInstallmentCmsModel } from './my-device-installment.cms-model';

const isComplete = ({ product, deviceAssociated, feesPending }: MyDeviceInstallmentItemViewModel): boolean =>
  !!deviceAssociated && !Number.isNaN(feesPending) && product.productPrice.getAllProducts().length > 0;

/** The devices that are being paid with the line, each with its offer of an insurance. */
@Component({
  selector: 'my-device-installment',
  imports: [
    BlockFrameComponent,
    CmsPillComponent,
    DeviceOfferComponent,
    ModuleTitleComponent,
    PriceComponent,
    StepLostComponent,
  ],
  templateUrl: './my-device-installment.component.html',
  styles: `
    small {
      display: block;
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDeviceInstallmentComponent {
  protected readonly cms = injectCmsModule(new MyDeviceInstallmentCmsModel());
  protected readonly line = injectLine();
  private readonly devices = inject(LineDevicesProvider);
  private readonly instalments = inject(CustomerViewKov7rProvider);

  protected readonly items = blockData(async () => this.line && this.getInfoVap(this.line), {
    onEntry: true,
  });

  private async getInfoVap({ phoneNumber, profile }: BlockLine) {
    // Broadband has a mobile number, but its devices are insured as those of a home.
    const lineType = profile === CmsProfile.BROADBAND ? PhoneLineType.LANDLINE : getPhoneTypeByPhoneNumber(phoneNumber);
    const devices = await this.devices.getDevices(phoneNumber, this.cms, lineType);
    const items = devices.map((device) => figuresOf(device, this.instalments));
    if (!items.every(isComplete)) throw new Error('a device lacks its figures');
    return items.map((item, position) => ({ ...item, params: [give(positionParam, position)] }));
  }
}
