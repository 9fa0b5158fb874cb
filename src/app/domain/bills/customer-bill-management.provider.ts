import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { CUSTOMER_BILL_API, CUSTOMER_BILL_MANAGEMENT_SERVICE_ID } from '@app/shell/http/resource-paths';
import { CustomerBillModel, CustomerBillRootModel } from './customer-bill.model';

@Injectable({ providedIn: 'root' })
export class CustomerBillManagementProvider {
  private readonly resource = inject(ResourceClient);

  /** The bills without what has become of their payment. */
  getData(documentId: string, billingAccountId: string): Promise<CustomerBillRootModel> {
    return this.resource.get({
      serviceId: CUSTOMER_BILL_MANAGEMENT_SERVICE_ID,
      path: `${CUSTOMER_BILL_API}&individualPublicId=$1&billingAccount.id=$2`,
      values: [documentId.replaceAll('-', ''), billingAccountId],
      key: `${billingAccountId}_`,
      cacheTime: 60000,
      timeout: 10000,
      retries: 0,
      read: (body) => new CustomerBillRootModel(body),
    });
  }

  /** An empty bill when there is none. */
  getLastCustomerBill({ customerBill }: CustomerBillRootModel): CustomerBillModel {
    const [first = new CustomerBillModel(), ...others] = customerBill;
    return others.reduce((last, bill) => (bill.billDate > last.billDate ? bill : last), first);
  }
}
