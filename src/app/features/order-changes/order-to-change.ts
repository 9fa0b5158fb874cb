import { inject } from '@angular/core';
import { BlockData, blockDataAbout } from '@app/cms/block/block-data';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { OrderReference } from '@app/domain/orders/product-order/order-modifications';
import { OrderDataParamsModel } from '@app/domain/orders/product-order/order-params';
import { ProductOrderPutRequestModel } from '@app/domain/orders/product-order/order-requests';
import { ProductOrderItemModel } from '@app/domain/orders/product-order/product-order-item.model';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus, onBusEvent } from '@app/shell/events/event-bus';
import { NavParam } from '@app/shell/navigation/nav-param';
import { Notice } from '@app/shell/overlays/alert-content';

interface OrderToChange {
  order: ProductOrderModel;
  /** The first device that the page was opened for; an empty item on a page about the order itself. */
  device: ProductOrderItemModel;
  reference: OrderReference;
}

export interface ChangeTexts {
  waitText: string;
  done: Notice;
  failed: Notice;
}

/** The keys under which the modules of the forms hold those texts. */
export interface MicroTexts {
  literalLoadingSpinner: string;
  microTitle: string;
  microSubtitle: string;
  microErrorTitle: string;
  microErrorSubtitle: string;
}

export const microTextsOf = (cms: MicroTexts): ChangeTexts => ({
  waitText: cms.literalLoadingSpinner,
  done: { title: cms.microTitle, message: cms.microSubtitle },
  failed: { title: cms.microErrorTitle, message: cms.microErrorSubtitle },
});

/** The order that a page was opened for; null when it or its device is not in progress any more. */
export function injectOrderToChange(
  params: OrderDataParamsModel | undefined,
): BlockData<OrderToChange | null> | undefined {
  const orders = inject(ProductOrderProvider);
  const customer = inject(CustomerViewProvider);
  const find = async (reference: OrderDataParamsModel): Promise<OrderToChange | null> => {
    const inProgress = await orders.getOrdersInProgress();
    const order = inProgress.orders.find(({ id }) => id === reference.orderId);
    if (!order && inProgress.unreadAccounts.length) throw new Error('the order may be one of those that failed');
    const deviceId = reference.devicesIds.at(0);
    const device = deviceId ? order?.devices.find(({ id }) => id === deviceId) : new ProductOrderItemModel();
    return order && device ? { order, device, reference: { ...reference, documentId: customer.getDocId() } } : null;
  };
  return blockDataAbout(params, find, { rereadAfter: 'lostAnswers', isLong: true, isEmpty: (found) => !found });
}

/** What the blocks that change an order share: its look-up, and the road of the change. */
export function injectOrderChange(param: NavParam<OrderDataParamsModel>, texts: ChangeTexts, { once = false } = {}) {
  const orders = inject(ProductOrderProvider);
  const bus = inject(EventBus);
  const change = injectChange({ once });
  const data = injectOrderToChange(injectPageParam(param));
  onBusEvent(AppEvents.modifyOrderData, () => void data?.reload());
  return {
    /** Undefined on a page that was given no order. */
    data,
    locked: change.locked,
    async send(bodyFor: (found: OrderToChange) => ProductOrderPutRequestModel): Promise<void> {
      const found = data?.value();
      if (!found) return;
      const body = bodyFor(found);
      const onDone = () => bus.publish(AppEvents.modifyOrderData);
      await change.run({ ...texts, send: () => orders.putData(body), onDone });
    },
  };
}
