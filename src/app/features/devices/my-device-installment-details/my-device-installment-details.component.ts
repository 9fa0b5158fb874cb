import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageHint } from '@app/cms/navigation/page-param';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerViewKov7rProvider } from '@app/customer/instalments/customer-view-kov7r.provider';
import { DeviceOfferComponent } from '@app/domain/insurance/insurance-offers/device-offer.component';
import { LineDevicesProvider } from '@app/domain/insurance/line-devices.provider';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { RingComponent } from '@app/shell/ring/ring.component';
import { MyDeviceInstallmentItemViewModel, figuresOf } from '../device-figures';
import { positionParam } from '../device-params';
import { MyDeviceInstallmentDetailsCmsModel } from './my-device-installment-details.cms-model';

/** How far the payment of one device has come. */
@Component({
  selector: 'my-device-installment-details',
  imports: [
    AmountPipe,
    BlockFrameComponent,
    DeviceOfferComponent,
    LineRowComponent,
    ModuleTitleComponent,
    RingComponent,
    StepLostComponent,
  ],
  templateUrl: './my-device-installment-details.component.html',
  styles: `
    .rings {
      --ring-size: max(7rem, min(8rem, 50vw - 40px));

      display: flex;
      flex-wrap: wrap;
      justify-content: space-around;
      gap: var(--space-s);
    }

    figure {
      display: grid;
      margin: 0;
      gap: var(--space-s);
      justify-items: center;
    }

    figcaption {
      font-size: var(--text-s);
    }

    figure app-ring strong.money {
      font-size: var(--text-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDeviceInstallmentDetailsComponent {
  protected readonly cms = injectCmsModule(new MyDeviceInstallmentDetailsCmsModel());
  protected readonly line = injectLine();
  private readonly position = injectPageHint(positionParam) ?? 0;
  private readonly devices = inject(LineDevicesProvider);
  private readonly instalments = inject(CustomerViewKov7rProvider);

  protected readonly item = blockData(async () => this.line && this.getInfoVap(this.line), {
    onEntry: true,
  });

  protected count(fees: number): string {
    return Number.isNaN(fees) ? '-' : String(fees);
  }

  private async getInfoVap({ phoneNumber }: BlockLine): Promise<MyDeviceInstallmentItemViewModel | undefined> {
    const devices = await this.devices.getDevices(phoneNumber, this.cms, getPhoneTypeByPhoneNumber(phoneNumber));
    const device = devices.at(this.position);
    return device && figuresOf(device, this.instalments);
  }
}
