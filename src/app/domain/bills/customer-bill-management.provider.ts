import { Injectable, inject } from '@angular/core';
import { errorCodeOf, isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  CUSTOMER_BILL_API,
  CUSTOMER_BILL_MANAGEMENT_PAYMENT_SATUS_SERVICE_ID,
  CUSTOMER_BILL_MANAGEMENT_SERVICE_ID,
} from '@app/shell/http/resource-paths';
import { CustomerBillRootModel } from './customer-bill.model';

const NO_BILLS_YET = 103;

function typeQuery(withPaymentState: boolean, year?: number): string {
  if (!withPaymentState) return '';
  return year ? `&type=Facturas_Historico&year=${year}` : '&type=Facturas_Estado';
}

function keyOf(billingAccountId: string, withPaymentState: boolean, year?: number): string {
  const kind = withPaymentState ? CUSTOMER_BILL_MANAGEMENT_PAYMENT_SATUS_SERVICE_ID : '';
  return `${kind}${billingAccountId}_${year ?? ''}`;
}

@Injectable({ providedIn: 'root' })
export class CustomerBillManagementProvider {
  private readonly resource = inject(ResourceClient);

  /**
   * The latest bills of an account; with their payment state, those of one year if it is named. Where there is no
   * account there are no bills, and nothing is asked.
   */
  async getData(
    documentId: string,
    billingAccountId: string,
    withPaymentState = false,
    year?: number,
  ): Promise<CustomerBillRootModel> {
    if (!billingAccountId) return new CustomerBillRootModel();
    try {
      return await this.resource.get({
        serviceId: CUSTOMER_BILL_MANAGEMENT_SERVICE_ID,
        path: `${CUSTOMER_BILL_API}&individualPublicId=$1&billingAccount.id=$2${typeQuery(withPaymentState, year)}`,
        values: [documentId.replaceAll('-', ''), billingAccountId],
        key: keyOf(billingAccountId, withPaymentState, year),
        cacheTime: 60000,
        timeout: 10000,
        retries: 0,
        read: (body) => new CustomerBillRootModel(body, withPaymentState),
        isSuccess: (bills, body) => bills.hasCustomerBills() || !isRefusal(body) || errorCodeOf(body) === NO_BILLS_YET,
      });
    } catch (failure) {
      // It also comes as an HTTP error.
      if (errorCodeOf(failure) === NO_BILLS_YET) return new CustomerBillRootModel();
      throw failure;
    }
  }

  /** Drops the answer to a read with the same arguments; without a year, those of all years. */
  clean(billingAccountId: string, withPaymentState = false, year?: number): void {
    this.resource.clean(CUSTOMER_BILL_MANAGEMENT_SERVICE_ID, keyOf(billingAccountId, withPaymentState, year));
  }

  cleanAll(): void {
    this.resource.cleanAll(CUSTOMER_BILL_MANAGEMENT_SERVICE_ID);
  }

  /** After a payment, or before one: the next read with payment state goes to the backend. */
  cleanAllBillManagmentWithStatus(): void {
    this.resource.cleanAll(CUSTOMER_BILL_MANAGEMENT_PAYMENT_SATUS_SERVICE_ID);
  }
}
