import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { WzqCustomerProvider } from '@app/customer/customer-record/wzq-customer.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { IconComponent } from '@app/shell/icon/icon.component';
import { PriceComponent } from '@app/shell/price/price.component';
import { tvContractFlow } from '../contract-state/tv-contract-state.model';
import { TvStepComponent } from '../pack-views/tv-step.component';
import { DeliveryDirectionTamselTvCmsModel } from './delivery-direction-tamsel-tv.cms-model';

/** The third step of contracting the group's television: where its decoder goes. */
@Component({
  selector: 'delivery-direction-tamsel-tv',
  imports: [BlockFrameComponent, IconComponent, PriceComponent, StepLostComponent, TvStepComponent],
  template: `
    @if (address && order) {
      <app-block-frame [data]="address" [loadingText]="cms.literalDataLoading" [errorText]="cms.literalMicroError">
        <tv-step
          [cms]="cms"
          [order]="order"
          [stepNumber]="3"
          [stepName]="cms.literalStepThree"
          [intro]="cms.literalSendDeco"
          [note]="cms.literalContractChannelsTV"
          [buttonText]="cms.literalButtonSend"
          [nextLink]="cms.cmsLinkContractTamselTvService"
          (leave)="openLink($event)"
        >
          <div class="delivery">
            <app-icon src="assets/icon/truck.svg" />
            <strong>{{ cms.literalCourierDelivery }}</strong>
            @if (order.shippingCosts !== undefined) {
              <app-price size="s" [amount]="order.shippingCosts" />
            }
            <address>{{ address.value() }}</address>
          </div>
        </tv-step>
      </app-block-frame>
    } @else {
      <app-step-lost />
    }
  `,
  styles: `
    .delivery {
      display: grid;
      align-items: center;
      gap: var(--space-xs) 12px;
      grid-template-columns: auto 1fr auto;
      padding: var(--space-m);
      border-radius: var(--radius-m);
      background: var(--paper);
    }

    address {
      font-size: var(--text-s);
      font-style: normal;
      grid-column: 2 / -1;
      line-height: 1.5;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryDirectionTamselTvComponent {
  protected readonly cms = injectCmsModule(new DeliveryDirectionTamselTvCmsModel());
  private readonly customerView = inject(CustomerViewProvider);
  private readonly customerRecord = inject(WzqCustomerProvider);
  private readonly flow = injectFlow(tvContractFlow);

  protected readonly openLink = injectOpenLink();
  protected readonly order = this.flow.record();
  protected readonly address = blockDataAbout(this.order, () => this.loadAddress());

  private async loadAddress(): Promise<string> {
    const { customer } = await this.customerRecord.getData(this.customerView.getDocId());
    const deliverPostalContact = customer.cvPostalContacts.getFirstPostalContact();
    if (!deliverPostalContact.streetName) throw new Error('no address to send the decoder to');
    const deliveryDirection = this.customerView.generateFullBillingAccountAddress(deliverPostalContact);
    this.flow.update({ deliverPostalContact, deliveryDirection });
    return deliveryDirection;
  }
}
