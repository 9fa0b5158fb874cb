import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { MissingPartComponent } from '@app/cms/block/missing-part.component';
import { PageExit, injectPlace, pageBeneath } from '@app/cms/navigation/page-exit';
import { injectPageHint } from '@app/cms/navigation/page-param';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { openExternally } from '@app/shell/native/system-browser';
import { navigateToDashboardParam } from '../navigate-to-dashboard';
import { DevicesStatusComponent } from './devices-status/devices-status.component';
import { OrderInProgressItemComponent } from './order-in-progress-item/order-in-progress-item.component';
import { OrderInProgressCmsModel } from './order-in-progress.cms-model';
import { orderCardsOf } from './order-in-progress.view-model';

/** The orders of all the customer's accounts, a card for each. */
@Component({
  selector: 'order-in-progress',
  imports: [
    BlockFrameComponent,
    DevicesStatusComponent,
    FoldingCardComponent,
    MissingPartComponent,
    OrderInProgressItemComponent,
    PhoneNumberPipe,
  ],
  templateUrl: './order-in-progress.component.html',
  styles: `
    .shipment {
      margin-top: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderInProgressComponent {
  protected readonly cms = injectCmsModule(new OrderInProgressCmsModel());
  private readonly productOrders = inject(ProductOrderProvider);
  private readonly exit = inject(PageExit);
  private readonly place = injectPlace();

  protected readonly orders = blockData(
    async () => {
      const { orders, unreadAccounts } = await this.productOrders.getOrdersInProgress();
      return { cards: orderCardsOf(orders, this.cms), unreadAccounts };
    },
    { onEntry: true, isLong: true, isEmpty: ({ cards, unreadAccounts }) => !cards.length && !unreadAccounts.length },
  );

  constructor() {
    onBusEvent(AppEvents.modifyOrderData, () => void this.orders.reload());
    if (injectPageHint(navigateToDashboardParam)) onPageEntered(() => void this.removeTimelinesPage());
  }

  protected showOrderTrackingInfo(trackingNumber: string): void {
    openExternally(`${this.cms.externalUrl}=${encodeURIComponent(trackingNumber)}`);
  }

  /** The customer may have left that page while this one was fetched, so it is known by its block. */
  private async removeTimelinesPage(): Promise<void> {
    const { stack } = this.place;
    const beneath = (await pageBeneath(this.place))?.element;
    if (!beneath?.querySelector('activation-deadlines-graphic')) return;
    await this.exit.remove({ stack, element: beneath }, { stack, element: beneath });
  }
}
