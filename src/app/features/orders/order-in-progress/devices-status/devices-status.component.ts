import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { deviceParam } from '@app/domain/orders/product-order/order-params';
import { IconComponent } from '@app/shell/icon/icon.component';
import { openExternally } from '@app/shell/native/system-browser';
import { give } from '@app/shell/navigation/nav-param';
import { OrderDeviceStatusViewModel } from '../device-status';
import { OrderInProgressCmsModel } from '../order-in-progress.cms-model';

/** The devices of an order: where each is, and the way to change its delivery. */
@Component({
  selector: 'devices-status',
  imports: [IconComponent],
  templateUrl: './devices-status.component.html',
  styleUrl: './devices-status.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DevicesStatusComponent {
  readonly orderId = input.required<string>();
  readonly devices = input.required<readonly OrderDeviceStatusViewModel[]>();

  protected readonly cms = injectCmsModule(new OrderInProgressCmsModel());
  private readonly openLink = injectOpenLink();

  protected goToLink({ id, productId }: OrderDeviceStatusViewModel): void {
    const device = { orderId: this.orderId(), devicesIds: [id], devicesProductIds: [productId] };
    void this.openLink(this.cms.cmsLinkInfoDriver, give(deviceParam, device));
  }

  protected showExternalHelpInfo(): void {
    openExternally(this.cms.externalHelpURL);
  }
}
