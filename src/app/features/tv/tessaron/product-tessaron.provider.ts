import { Injectable, inject } from '@angular/core';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { EndPointId } from '@app/shell/http/endpoints';
import { usesLocalHeaders } from '@app/shell/http/header-templates';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  NOT_AUTH_HEADER_TESSARON,
  TESSARON_PRODUCT_INVENTORY_API,
  TESSARON_PRODUCT_INVENTORY_ID,
  TESSARON_PRODUCT_ORDER_API,
  TESSARON_PRODUCT_ORDER_ID,
} from '@app/shell/http/resource-paths';
import { readRecord } from '@app/shell/json/read-json';
import { within } from '@app/shell/within';
import { EntityRefTessaronModel, ProductInventoryTessaronModel } from './product-inventory-tessaron.model';
import { TessaronOrderAction, TessaronOrderModel, createRequestActivation } from './tessaron-order.model';

/** How Tessaron says, under whatever status, that a line has no subscription. */
const NOT_FOUND = 'Product not found';

/** Its callers have something else to show or to ask when it is silent, and must get their turn. */
const ANSWER_TIME = 20000;

const headers = () => (usesLocalHeaders() ? JSON.parse(NOT_AUTH_HEADER_TESSARON) : undefined);

/** Tessaron keeps the subscriptions to other companies' platforms. */
@Injectable({ providedIn: 'root' })
export class ProductTessaronProvider {
  private readonly resource = inject(ResourceClient);

  async getCheckBasicSubscriptions(phoneNumber: string): Promise<ProductInventoryTessaronModel> {
    try {
      const answer = this.resource.get({
        serviceId: TESSARON_PRODUCT_INVENTORY_ID,
        endpoint: EndPointId.MICROSERVICES_OPENAPI,
        path: `${TESSARON_PRODUCT_INVENTORY_API}product`,
        query: { relatedparty: `[{name=MSISDN,id=${phoneNumber}}]`, 'channel.name': 'RURAVORAV' },
        key: phoneNumber,
        headers: headers(),
        read: (body) => {
          if (readRecord(body)['message']) throw body;
          return new ProductInventoryTessaronModel(body);
        },
      });
      return await within(ANSWER_TIME, answer);
    } catch (failure) {
      if (errorRecordOf(failure)['message'] === NOT_FOUND) return new ProductInventoryTessaronModel();
      throw failure;
    }
  }

  /** Resolves with the magic link; an order that brings none has failed. */
  async subscribedBasic(
    phoneNumber: string,
    offering: EntityRefTessaronModel,
    action: TessaronOrderAction,
  ): Promise<string> {
    const order = await this.resource.post({
      serviceId: TESSARON_PRODUCT_ORDER_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path: `${TESSARON_PRODUCT_ORDER_API}productOrder`,
      body: createRequestActivation(phoneNumber, offering, action),
      headers: headers(),
      read: (body) => new TessaronOrderModel(body),
      isSuccess: ({ magicLink }) => !!magicLink,
    });
    return order.magicLink;
  }

  cleanCacheInventory(phoneNumber: string): void {
    this.resource.clean(TESSARON_PRODUCT_INVENTORY_ID, phoneNumber);
  }
}
