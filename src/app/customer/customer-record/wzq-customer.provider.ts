/*
 * Reads the customer record, keeps it under the customer's document and adds new addresses to it.
 * Readings and creations share one service id and turn the body into the same model. Whoever
 * changes the record elsewhere has to clear it here afterwards, or later readings may still get
 * the earlier answer.
 */
import { Injectable, inject } from '@angular/core';
import { withoutFirstDash } from '@app/shell/format/documents';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  CUSTOMER_MANAGEMENT_API,
  CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID,
  MICROSERVICES_BRAND,
} from '@app/shell/http/resource-paths';
import { PostalContactModel } from '../postal-contact/postal-contact.model';
import { CustomerAccountModel, WzqCustomerRootModel } from './wzq-customer.model';

/** The one screen that asks for all addresses of the customer. */
const ADDRESS_SCREEN = 'ChangeBillingAddressComponent';

/** The customer's addresses and bank accounts. */
@Injectable({ providedIn: 'root' })
export class WzqCustomerProvider {
  private readonly resource = inject(ResourceClient);

  /**
   * The key leaves the query out, so an answer kept for the brand can't be told from one with all
   * addresses. A caller that needs the other kind clears the record first.
   */
  getData(document: string, callerName = ''): Promise<WzqCustomerRootModel> {
    const query = callerName === ADDRESS_SCREEN ? 'queryType=direcciones' : `brand=${MICROSERVICES_BRAND}`;
    return this.resource.get({
      serviceId: CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID,
      path: `${CUSTOMER_MANAGEMENT_API}wzqCustomer/$1?${query}`,
      values: [withoutFirstDash(document)],
      key: withoutFirstDash(document),
      timeout: 15000,
      retries: 1,
      mock: { remote: true },
      read: (body) => new WzqCustomerRootModel(body),
    });
  }

  /** Takes the document with its first dash or without. */
  clean(document: string): void {
    // Readings are kept without the first dash, so `1-2-3` is found as `12-3`. Given `12-3`, the
    // shortening would take the next dash as well, which is why the document is also tried as it
    // came.
    for (const key of [document, withoutFirstDash(document)]) {
      this.resource.clean(CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID, key);
    }
  }

  cleanAll(): void {
    this.resource.cleanAll(CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID);
  }

  getAllCustomerAccounts(answer: WzqCustomerRootModel): CustomerAccountModel[] {
    return answer.customer.customerAccount.getAllCustomerAccounts();
  }

  /**
   * Uses no `this`, so it can be handed to `map` as it is.
   */
  getIbanByCustomerAccount(account: CustomerAccountModel): string {
    return account.iban;
  }

  /** The answer's customer has the new address's id. */
  createNewCustomerAddress(document: string, address: PostalContactModel): Promise<WzqCustomerRootModel> {
    // An empty document leaves the id out of the body altogether.
    return this.resource.post({
      serviceId: CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID,
      path: `${CUSTOMER_MANAGEMENT_API}wzqCustomer`,
      body: { ...(document && { id: document }), name: 'CREAR_DIRECCION', postalContact: [address.toJson()] },
      timeout: 15000,
      mock: { remote: true },
      read: (body) => new WzqCustomerRootModel(body),
    });
  }
}
