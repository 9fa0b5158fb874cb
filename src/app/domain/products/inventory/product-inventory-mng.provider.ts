import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { PRODUCT_INVENTORY_MNG_API, PRODUCT_INVENTORY_MNG_PROVISIOM_ID } from '@app/shell/http/resource-paths';
import { answerKey } from '../answer-key';
import { ProvisionInventoryListModel } from './provision-inventory.model';

/** How a line is installed, as the network knows it. */
@Injectable({ providedIn: 'root' })
export class ProductInventoryMngProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  getData(phoneNumber: string, customerId: string): Promise<ProvisionInventoryListModel> {
    return this.resource.get({
      serviceId: PRODUCT_INVENTORY_MNG_PROVISIOM_ID,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      path: `${PRODUCT_INVENTORY_MNG_API}product`,
      query: {
        type: 'provision',
        'product.productCharacteristic.name': 'MSISDN',
        'product.productCharacteristic.value': phoneNumber,
        'relatedParty.id': customerId,
      },
      key: answerKey(phoneNumber, customerId),
      headers: this.headers(),
      retries: 0,
      read: (body) => new ProvisionInventoryListModel(body),
    });
  }

  clean(phoneNumber: string, customerId: string): void {
    this.resource.clean(PRODUCT_INVENTORY_MNG_PROVISIOM_ID, answerKey(phoneNumber, customerId));
  }

  cleanAll(): void {
    this.resource.cleanAll(PRODUCT_INVENTORY_MNG_PROVISIOM_ID);
  }
}
