import { inject } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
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

/**
 * The order that a page was opened for. It fails when that order or its device is not in progress any more, or lacks
 * what the customer must know before they change it.
 */
export function injectOrderToChange(
  params: OrderDataParamsModel | undefined,
  isComplete: (order: ProductOrderModel) => boolean = () => true,
): BlockData<OrderToChange> | undefined {
  if (!params) return undefined;
  const orders = inject(ProductOrderProvider);
  const customer = inject(CustomerViewProvider);
  return blockData(async () => {
    const inProgress = await orders.getOrdersInProgress();
    const order = inProgress.orders.find(({ id }) => id === params.orderId);
    const deviceId = params.devicesIds.at(0);
    const device = deviceId ? order?.devices.find(({ id }) => id === deviceId) : new ProductOrderItemModel();
    if (!order || !device) throw new Error('the order is not in progress');
    if (!isComplete(order)) throw new Error('the order lacks its terms');
    return { order, device, reference: { ...params, documentId: customer.getDocId() } };
  });
}

/** What the blocks that change an order share: its look-up, and the road of the change. */
export function injectOrderChange(
  param: NavParam<OrderDataParamsModel>,
  texts: ChangeTexts,
  { once = false, isComplete }: { once?: boolean; isComplete?: (order: ProductOrderModel) => boolean } = {},
) {
  const orders = inject(ProductOrderProvider);
  const bus = inject(EventBus);
  const change = injectChange({ once });
  const data = injectOrderToChange(injectPageParam(param), isComplete);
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
