import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { answerOf, tryFewAtATime } from '@app/shell/few-at-a-time';
import { withoutFirstDash } from '@app/shell/format/documents';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import {
  MICROSERVICES_BRAND,
  PRODUCT_ORDERING_API,
  PRODUCT_ORDERING_PUT_SERVICE_ID,
  PRODUCT_ORDERING_SERVICE_ID,
} from '@app/shell/http/resource-paths';
import { OrderWriter } from '../order-writer';
import {
  ProductOrderPostRequestModel,
  ProductOrderPutRequestModel,
  ProductOrdering,
  createPostRequest,
} from './order-requests';
import { ProductOrderGetDataProvider, ProductOrderStateQuery } from './product-order-get.data-provider';
import { ProductOrderModel, ProductOrderResponseModel } from './product-order.model';

const ORDER_POST_TIMEOUT = 32000;
const ORDER_PUT_TIMEOUT = 15000;

export enum ProductOrderSimType {
  SIM,
  ESIM,
}

/** The orders in progress of several accounts. */
export interface OrdersInProgress {
  readonly orders: ProductOrderModel[];
  /** The accounts whose orders could not be read, and are missing. */
  readonly unreadAccounts: string[];
}

const WRITE_ADDRESS = { path: `${PRODUCT_ORDERING_API}productOrder`, query: { brand: MICROSERVICES_BRAND } };

function ordersOf(answer: ProductOrderResponseModel, filter?: ProductOrderSimType): ProductOrderModel[] {
  if (filter === ProductOrderSimType.SIM) return answer.getAllSimProductsOrder();
  return filter === ProductOrderSimType.ESIM ? answer.getAllEsimProductsOrder() : answer.getAllProductsOrder();
}

/**
 * Reads, places and changes orders. A change is never sent twice at a time, and drops what it made stale. What fails or
 * is refused rejects with a `ProductOrderErrorModel`.
 */
@Injectable({ providedIn: 'root' })
export class ProductOrderProvider {
  private readonly reads = inject(ProductOrderGetDataProvider);
  private readonly writer = inject(OrderWriter);
  private readonly customer = inject(CustomerViewProvider);
  private readonly headers = injectApiLayerHeaders();
  readonly orderOrderInProgressByOrderDate = this.getAllOrderInProgressOrderByDate;

  /** What lines may contract or have contracted: bonuses, insurances. */
  getData(
    state: ProductOrderStateQuery,
    phoneNumbers: readonly string[],
    lineType?: string,
  ): Promise<ProductOrderResponseModel> {
    return this.reads.read({ state, phoneNumbers, lineType }, 'getContract');
  }

  getDataByAccountId(
    billingAccountId: string,
    documentId: string,
    state: ProductOrderStateQuery,
  ): Promise<ProductOrderResponseModel> {
    return this.reads.read({ state, billingAccountId, customerId: withoutFirstDash(documentId) }, 'Get');
  }

  getDataTransferServiceStatus(
    billingAccountId: string,
    customerId: string,
    state: ProductOrderStateQuery,
    phoneNumbers: readonly string[],
  ): Promise<ProductOrderResponseModel> {
    return this.reads.read({ state, billingAccountId, customerId, phoneNumbers }, 'getLines');
  }

  /** What one line has accrued and may share. */
  getTransferDataAvailable(
    billingAccountId: string,
    customerId: string,
    phoneNumber: string,
  ): Promise<ProductOrderResponseModel> {
    const state = ProductOrderStateQuery.DATA_TRANSFER_ACCRUED;
    return this.getDataTransferServiceStatus(billingAccountId, customerId, state, [phoneNumber]);
  }

  /** `multipleGetData` for all accounts of the signed-in customer. */
  async getOrdersInProgress(filter?: ProductOrderSimType): Promise<OrdersInProgress> {
    await this.customer.getData();
    return this.multipleGetData(this.customer.getBillingAccountsId(), this.customer.getDocId(), filter);
  }

  /**
   * The orders in progress of several accounts; without a filter, all but those of an eSIM. Where nothing was found and
   * an account failed, it rejects with the errors of those that did.
   */
  async multipleGetData(
    billingAccountIds: readonly string[],
    documentId: string,
    filter?: ProductOrderSimType,
  ): Promise<OrdersInProgress> {
    const readAccount = async (id: string) =>
      ordersOf(await this.getDataByAccountId(id, documentId, ProductOrderStateQuery.IN_PROGRESS), filter);
    const attempts = await tryFewAtATime(billingAccountIds, readAccount);
    const orders = attempts.flatMap((attempt) => answerOf(attempt) ?? []);
    const unreadAccounts = billingAccountIds.filter((_id, index) => !answerOf(attempts[index]));
    if (!orders.length && unreadAccounts.length) {
      throw attempts.flatMap((attempt) =>
        typeof attempt === 'object' && 'failure' in attempt ? [attempt.failure] : [],
      );
    }
    return { orders, unreadAccounts };
  }

  /** Newest first. What follows the seconds of a date doesn't count. */
  getAllOrderInProgressOrderByDate(orders: readonly ProductOrderModel[]): ProductOrderModel[] {
    const secondOf = ({ orderDate }: ProductOrderModel) => orderDate.slice(0, 'YYYY-MM-DD HH:mm:ss'.length);
    return [...orders].sort((one, other) => secondOf(other).localeCompare(secondOf(one)));
  }

  postData(ordering: ProductOrdering): Promise<void> {
    return this.postDataByRequest(createPostRequest(ordering));
  }

  /** Lets lines share their data ("Alta"), or no longer ("Baja"). */
  postTransferDataStatus(
    documentId: string,
    billingAccountId: string,
    action: string,
    phoneNumbers: readonly string[],
  ): Promise<void> {
    const type = 'CESION DATOS';
    return this.postData({ documentId, billingAccountId, action: action.toUpperCase(), type, phoneNumbers });
  }

  async postDataByRequest(body: ProductOrderPostRequestModel): Promise<void> {
    await this.writer.send({
      ...WRITE_ADDRESS,
      method: 'post',
      serviceId: PRODUCT_ORDERING_SERVICE_ID,
      body,
      timeout: ORDER_POST_TIMEOUT,
      headers: this.headers(),
      mock: { suffix: `Post_${body.orderItem.at(0)?.action ?? ''}`, delay: 2500 },
      changesContract: true,
    });
  }

  /** The bodies that change a delivery stand in `order-modifications.ts`. */
  async putData(body: ProductOrderPutRequestModel): Promise<void> {
    await this.writer.send({
      ...WRITE_ADDRESS,
      method: 'put',
      serviceId: PRODUCT_ORDERING_PUT_SERVICE_ID,
      body,
      timeout: ORDER_PUT_TIMEOUT,
      headers: this.headers(),
      mock: { id: PRODUCT_ORDERING_SERVICE_ID, suffix: 'Put', remote: true },
      changesContract: false,
    });
  }

  clean(state: ProductOrderStateQuery, billingAccountId?: string, phoneNumbers?: readonly string[]): void {
    this.reads.clean({ state, billingAccountId, phoneNumbers });
  }

  cleanAll(): void {
    this.reads.cleanAll();
  }
}
