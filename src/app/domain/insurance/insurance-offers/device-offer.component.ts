import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { InsuranceOfferCmsModel } from '../insurance-offer.cms-model';
import { DeviceOffer } from '../line-devices.provider';
import { ModuleBoxInfoComponent } from '../module-box-info/module-box-info.component';

/** The offer for one device, in the words of the block that shows it. */
@Component({
  selector: 'device-offer',
  imports: [ModuleBoxInfoComponent],
  template: `
    <module-box-info
      [htmlBody]="offer().daysToExpireMobileInsurance"
      [literalButton]="cms().literalButtonMobileInsurance"
      [literalCuota]="cms().literalCuota"
      [deviceName]="offer().deviceAssociated"
      [cmsLink]="cms().cmsLinkMobileInsurance"
      [productOrderModel]="offer().productOrderModel"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceOfferComponent {
  readonly cms = input.required<InsuranceOfferCmsModel>();
  readonly offer = input.required<DeviceOffer>();
}
