import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { InsuranceOfferCmsModel } from '../insurance-offer.cms-model';
import { DeviceOffer } from '../line-devices.provider';
import { DeviceOfferComponent } from './device-offer.component';

/** A card with offers to insure devices, each under the name of its device. */
@Component({
  selector: 'insurance-offers',
  imports: [DeviceOfferComponent, ModuleTitleComponent],
  template: `
    <module-title [title]="cms().titleMobileInsurance" />
    @for (offer of offers(); track $index) {
      <p>
        <span class="soft">{{ cms().literalInsuranceFor }}</span> {{ ' ' }}<b>{{ offer.deviceAssociated }}</b>
      </p>
      <device-offer [cms]="cms()" [offer]="offer" />
    }
  `,
  host: { class: 'card stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceOffersComponent {
  readonly cms = input.required<InsuranceOfferCmsModel>();
  readonly offers = input.required<readonly DeviceOffer[]>();
}
