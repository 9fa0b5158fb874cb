import { Injectable, inject } from '@angular/core';
import { generateIban, transformAccountForRequest } from '@app/shell/format/bank-accounts';
import { isLandLine } from '@app/shell/format/phones';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { rejectWith } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  CUSTOMER_MANAGEMENT_API,
  CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID,
  MICROSERVICES_BRAND,
} from '@app/shell/http/resource-paths';
import { SessionDataProvider } from '../session-data/session-data.provider';
import { WzqCustomerRootModel } from './wzq-customer.model';
import { WzqCustomerProvider } from './wzq-customer.provider';

interface CustomerChange {
  /** Beside the customer's id and document, what changes. */
  customer: object;
  documentType?: string;
  billingAccount?: { id: string };
  paymentMean?: { bankAccount: { iban: string } };
}

/**
 * Changes of the customer record. Each resolves with the answer, and rejects with the backend's error record:
 * its code 501 asks for a second factor, after which the same change is sent again.
 */
@Injectable({ providedIn: 'root' })
export class CustomerManagementProvider {
  private readonly resource = inject(ResourceClient);
  private readonly records = inject(WzqCustomerProvider);
  private readonly session = inject(SessionDataProvider);

  putEmailData(customerId: string, document: string, email: string): Promise<WzqCustomerRootModel> {
    return this.putData(customerId, document, {
      customer: { name: 'EMAIL_CONTACT', emailContact: [{ eMailAddress: email }] },
    });
  }

  /** For this change the document stands for the customer's id as well. */
  putTelephoneNumber(document: string, number: string): Promise<WzqCustomerRootModel> {
    const type = isLandLine(number) ? 'FIJO' : 'MOVIL';
    return this.putData(document, document, {
      customer: { name: 'TELEFONO_CONTACTO', telephoneNumber: [{ number, type }] },
    });
  }

  /** `account` is the IBAN as typed; its country and check digits are worked out anew. */
  putBankAccountData(
    customerId: string,
    document: string,
    documentType: string,
    account: string,
    billingAccountId: string,
  ): Promise<WzqCustomerRootModel> {
    return this.putData(customerId, document, {
      customer: { name: 'BANK_ACCOUNT' },
      documentType,
      billingAccount: { id: billingAccountId },
      paymentMean: { bankAccount: { iban: transformAccountForRequest(generateIban(account)) } },
    });
  }

  /** Makes one of the customer's addresses the billing address of an account. */
  putAddressBillingAccountData(
    customerId: string,
    document: string,
    billingAccountId: string,
    postalContactId: string,
  ): Promise<WzqCustomerRootModel> {
    return this.putData(customerId, document, {
      customer: { postalContact: [{ id: postalContactId }] },
      ...(billingAccountId && { billingAccount: { id: billingAccountId } }),
    });
  }

  private putData(customerId: string, document: string, change: CustomerChange): Promise<WzqCustomerRootModel> {
    const { customer, documentType, ...others } = change;
    const individual = { id: document, ...(documentType && { wzqIDtype: documentType }) };
    const dropStale = () => {
      this.records.clean(document);
      this.session.cleanCustomerViewSessionData();
    };
    return this.resource
      .put({
        serviceId: CUSTOMER_MANAGEMENT_WZQ_CUSTOMER_SERVICE_ID,
        path: `${CUSTOMER_MANAGEMENT_API}${MICROSERVICES_BRAND}/customer?id=$1`,
        values: [customerId],
        body: { customer: { id: customerId, individual, ...customer }, ...others },
        mock: { remote: true },
        read: (body) => new WzqCustomerRootModel(body),
      })
      .then(
        (answer) => {
          dropStale();
          return answer;
        },
        (failure: unknown) => {
          // Refused inside a success, it may have been made in part.
          if (failure instanceof WzqCustomerRootModel) dropStale();
          return rejectWith({ ...errorRecordOf(failure) }, failure);
        },
      );
  }
}
