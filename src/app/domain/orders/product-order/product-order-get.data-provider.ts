import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { MICROSERVICES_BRAND, PRODUCT_ORDERING_API, PRODUCT_ORDERING_SERVICE_ID } from '@app/shell/http/resource-paths';
import { OrderErrorCode, ProductOrderErrorModel } from '../order-error.model';
import { ProductOrderResponseModel } from './product-order.model';

/** What a read asks for. */
export enum ProductOrderStateQuery {
  IN_PROGRESS = 'InProgress',
  /** No read: in capitals, the action of a transfer. */
  DATA_TRANSFER = 'dataTransfer',
  DATA_TRANSFER_STATE = 'dataTransferState',
  DATA_TRANSFER_ACCRUED = 'dataTransferAccrued',
  SEGURO_MOVIL_CONTRATABLE = 'SEGURO_CONTRATABLE',
  SEGURO_MOVIL_CONTRATADO = 'SEGURO_CONTRATADO',
  PLAZOS_ACTIVACION = 'plazosActivacion',
  BONOS_COMPATIBLES = 'bonosCompatibles',
}

interface OrderQuery {
  state: ProductOrderStateQuery;
  billingAccountId?: string;
  customerId?: string;
  phoneNumbers?: readonly string[];
  /** With "fixed" or "mobile", the lines are asked for without account and customer. */
  lineType?: string;
}

/** What else is asked of a line changes from one minute to the next. */
const KEPT_FOR_LINES = [
  ProductOrderStateQuery.BONOS_COMPATIBLES,
  ProductOrderStateQuery.SEGURO_MOVIL_CONTRATABLE,
  ProductOrderStateQuery.SEGURO_MOVIL_CONTRATADO,
];

/** Of the lines that they are about, each detail of the error part names one. */
const TOLD_IN_DETAILS = [ProductOrderStateQuery.DATA_TRANSFER_STATE, ProductOrderStateQuery.DATA_TRANSFER_ACCRUED];

const keyStart = ({ billingAccountId, state, phoneNumbers = [] }: OrderQuery) =>
  `${billingAccountId ?? 'null'}${state}${phoneNumbers.join(',')}`;

function parametersOf({ state, billingAccountId, customerId, phoneNumbers = [], lineType }: OrderQuery) {
  const currentPhones = phoneNumbers.join(',');
  if (lineType === 'fixed' || lineType === 'mobile') return { productOrderState: state, currentPhones, type: lineType };
  return {
    // The service wants both parameters, and takes "null" for none.
    billingAccountId: billingAccountId ?? 'null',
    productOrderState: state,
    customerId: customerId ?? 'null',
    ...(currentPhones && { currentPhones }),
  };
}

/** Add-ons only count under success. */
function tellsOrders({ productOrder, error }: ProductOrderResponseModel, state: ProductOrderStateQuery): boolean {
  if (error.code === OrderErrorCode.NO_ORDERS) return true;
  if (state === ProductOrderStateQuery.BONOS_COMPATIBLES) return false;
  return productOrder.length > 0 || (TOLD_IN_DETAILS.includes(state) && error.details.some(({ infoURL }) => infoURL));
}

@Injectable({ providedIn: 'root' })
export class ProductOrderGetDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  /**
   * Orders count whatever the code that comes with them, and "no orders" is an answer with whatever status it comes.
   * All else rejects with a `ProductOrderErrorModel`.
   */
  async read(query: OrderQuery, sample: 'getContract' | 'Get' | 'getLines'): Promise<ProductOrderResponseModel> {
    try {
      return await this.resource.get({
        serviceId: PRODUCT_ORDERING_SERVICE_ID,
        endpoint: EndPointId.MICROSERVICES_OPENAPI,
        path: `${PRODUCT_ORDERING_API}productOrder`,
        query: { brand: MICROSERVICES_BRAND, ...parametersOf(query) },
        key: keyStart(query),
        useCache: !query.phoneNumbers?.length || KEPT_FOR_LINES.includes(query.state),
        timeout: 15000,
        retries: 2,
        headers: this.headers(),
        mock: { suffix: sample, delay: 3000 },
        read: (body) => new ProductOrderResponseModel(body),
        isSuccess: (answer, body) => !isRefusal(body) || tellsOrders(answer, query.state),
      });
    } catch (failure) {
      const error = ProductOrderErrorModel.of(failure);
      if (error.code === OrderErrorCode.NO_ORDERS) return new ProductOrderResponseModel({ error });
      throw error;
    }
  }

  /** Drops the reads of that state, account and lines, whatever else they asked. */
  clean(query: OrderQuery): void {
    this.resource.clean(PRODUCT_ORDERING_SERVICE_ID, keyStart(query));
  }

  cleanAll(): void {
    this.resource.cleanAll(PRODUCT_ORDERING_SERVICE_ID);
  }
}
