import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { DeviceCharacteristicName } from '@app/customer/customer-view/characteristics.model';
import { CustomerViewDataProvider } from '@app/customer/customer-view/customer-view.data-provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { isLandLine } from '@app/shell/format/phones';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ProductOrderModel } from '../../orders/product-order/product-order.model';
import { insurableDeviceParam, insurableOrderParam } from '../insurance-params';

/** The invitation to insure a device while there is still time. */
@Component({
  selector: 'module-box-info',
  imports: [IconComponent, ModuleBodyHtmlComponent],
  template: `
    <app-icon src="assets/icon/clock.svg" />
    <div>
      <module-body-html [htmlBody]="htmlBody()" />
      @if (literalCuota()) {
        <strong>{{ literalCuota() }}</strong>
      }
    </div>
    @if (literalButton()) {
      <button class="button secondary" type="button" (click)="goToLink()">
        {{ literalButton() }} <span class="visually-hidden">{{ deviceName() }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: var(--space-m) 12px;
      padding: 16px;
      border: 1.5px solid var(--line);
      border-radius: var(--radius-m);
      background: var(--card);
    }

    strong {
      display: block;
      margin-top: var(--space-xs);
    }

    .button {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleBoxInfoComponent {
  /** Shown as written: what the backend adds to the editors' text is escaped before. */
  readonly htmlBody = input('');
  readonly literalButton = input('');
  readonly literalCuota = input('');
  readonly deviceName = input('');
  readonly cmsLink = input(new CmsLinkModel());
  readonly productOrderModel = input(new ProductOrderModel());

  private readonly openLink = injectOpenLink();
  private readonly customerView = inject(CustomerViewDataProvider);
  private readonly serialName = isLandLine(inject(ActiveUserProvider).getPhoneNumber())
    ? DeviceCharacteristicName.SERIAL_NUMBER
    : DeviceCharacteristicName.IMEI;

  protected goToLink(): void {
    if (!this.cmsLink().url) return;
    void this.openLink(
      this.cmsLink(),
      give(insurableOrderParam, this.productOrderModel()),
      give(SharedNavParamKey.idProductMoreInfo, this.deviceName()),
      give(insurableDeviceParam, this.getCvProductForDevice()),
    );
  }

  /** An insurable order has the serial number of its device as its id. */
  private getCvProductForDevice(): CvProductModel | undefined {
    const isTheDevice = ({ productCharacteristic }: CvProductModel) => {
      const valueOf = (name: string) => productCharacteristic.getProductCharacteristicByName(name)?.value;
      return (
        valueOf(DeviceCharacteristicName.BRAND_MODEL_TEAM_COLOR) === this.deviceName() &&
        valueOf(this.serialName) === this.productOrderModel().id
      );
    };
    return [...this.customerView.getRootSessionModel().customer.product.othersMap.values()].filter(isTheDevice).at(-1);
  }
}
