import { Signal, inject, signal } from '@angular/core';
import { CmsPageId } from '@app/cms/cms-page-id';
import { injectReturn } from '@app/cms/navigation/page-exit';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderErrorModel } from '@app/domain/orders/order-error.model';
import { OrderItemRequest, ProductOrderCategory } from '@app/domain/orders/product-order/order-requests';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { withReason } from '@app/shell/change/refusal-reason';
import { Notice } from '@app/shell/overlays/alert-content';
import { ChosenOffer } from './chosen-offer';
import { ComercialCampaignProvider } from './comercial-campaign.provider';

/** The offer can't be had any more, so another try is of no use. */
const CRM_ERROR_CODES = [592, 593];

interface OfferOrder {
  offer: ChosenOffer;
  category: ProductOrderCategory;
  /** What the order says besides campaign and line. */
  item?: OrderItemRequest;
  waitText?: string;
  done: Notice;
  failed: Notice;
  crmError: Notice;
}

interface OfferAcceptance {
  readonly locked: Signal<boolean>;
  /** True from the backend's yes on. */
  readonly isAccepted: Signal<boolean>;
  /** Leaves the page after a yes or a CRM error; after any other failure the customer may try again. */
  accept(order: OfferOrder): Promise<void>;
}

function isCrmError(failure: unknown): boolean {
  const error = ProductOrderErrorModel.of(failure);
  return CRM_ERROR_CODES.some((code) => error.getDetailsByCode(code).length);
}

export function injectOfferAcceptance(): OfferAcceptance {
  const campaigns = inject(ComercialCampaignProvider);
  const customer = inject(CustomerViewProvider);
  const orders = inject(ProductOrderProvider);
  const goBack = injectReturn(CmsPageId.MY_LINE);
  const change = injectChange({ once: true });
  const isAccepted = signal(false);

  async function post({ offer: { codCampaign, phoneNumber }, category, item }: OfferOrder): Promise<void> {
    await customer.getData();
    const name = customer.getAppMobileLineServiceByPhoneNumber(phoneNumber) ? 'TELEFONO_MOVIL' : 'TELEFONO_FIJO';
    const product = { id: codCampaign, ...item?.product, productCharacteristic: [{ name, value: phoneNumber }] };
    try {
      await orders.postDataByRequest({ category, orderItem: [{ ...item, product }] });
    } finally {
      // A refusal may have withdrawn the offer, and an order without an answer may have gone through.
      campaigns.cleanAll();
    }
  }

  async function accept(order: OfferOrder): Promise<void> {
    let isWithdrawn = false;
    const isDone = await change.run({
      send: () => post(order),
      waitText: order.waitText,
      onDone: () => isAccepted.set(true),
      done: order.done,
      failed: (_code, failure) => {
        isWithdrawn = isCrmError(failure);
        return isWithdrawn ? order.crmError : withReason(order.failed, failure);
      },
    });
    if (isDone || isWithdrawn) await goBack();
  }

  return { locked: change.locked, isAccepted: isAccepted.asReadonly(), accept };
}
