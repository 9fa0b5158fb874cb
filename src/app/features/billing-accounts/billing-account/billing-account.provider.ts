/*
 * Sends changes of one billing account as PATCH requests. The two public methods differ in the
 * body they build, and both hand it to the private patch method, which addresses the account, adds
 * the headers and cleans the shared customer view once the request has settled.
 */
import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { RelatedPartyRequestModel } from '@app/domain/orders/related-party-request.model';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { BILLING_ACCOUNT_API, BILLING_ACCOUNT_ID } from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { BillingCycleId } from '@app/shell/navigation/shared-nav-params';

/** How a bill arrives, in the words of a change. The account itself says it in others. */
export interface InvoiceFormat {
  readonly presentationMedia: 'Electrónica' | 'Papel';
  readonly format: '' | 'Resumida' | 'Detallada';
}

const CLIENT = 'Client ID';
const REQUESTER = 'Origin Requester';

/** Changes of a billing account. Each resolves with the answer as it came, and rejects with a refusal inside it. */
@Injectable({ providedIn: 'root' })
export class BillingAccountProvider {
  private readonly resource = inject(ResourceClient);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly headers = injectApiLayerHeaders();

  patchChangeInvoiceFormat(
    customerId: string,
    billingAccountId: string,
    requester: string,
    { presentationMedia, format }: InvoiceFormat,
    invoiceAddressId: string,
  ): Promise<Json> {
    // Empty values are left out of the body: an electronic choice has the format '' and goes out
    // as format: {}, while paper with 'Resumida' goes out as format: { name: 'Resumida' }. The
    // requester has no id, so the first argument of its model is ''.
    return this.patch(billingAccountId, {
      billlanguage: 'Español',
      relatedParty: [
        new RelatedPartyRequestModel(customerId, CLIENT).toJson(),
        new RelatedPartyRequestModel('', REQUESTER, requester).toJson(),
      ],
      billStructure: { presentationMedia: [{ name: presentationMedia }], format: withoutEmpty({ name: format }) },
      contact: [{ contactMedium: [withoutEmpty({ '@type': 'Invoice Address', id: invoiceAddressId })] }],
    });
  }

  /**
   * Takes no requester from the caller, unlike the change of format: the name is fixed here. The
   * body carries neither a format nor an address.
   */
  changeInvoiceCycle(customerId: string, billingAccountId: string, cycleId: BillingCycleId): Promise<Json> {
    return this.patch(billingAccountId, {
      billStructure: { cycleSpecification: { id: cycleId } },
      relatedParty: [
        { id: customerId, role: CLIENT },
        { name: 'userApc', role: REQUESTER },
      ],
    });
  }

  private async patch(billingAccountId: string, body: object): Promise<Json> {
    try {
      // The await matters. If the promise were returned bare, the finally block would run at once
      // and clean the customer view while the request is still under way. A rejection still
      // reaches the caller after the cleaning.
      return await this.resource.patch<Json>({
        serviceId: BILLING_ACCOUNT_ID,
        path: `${BILLING_ACCOUNT_API}/$1`,
        values: [billingAccountId],
        endpoint: EndPointId.MICROSERVICES_OPENAPI,
        key: billingAccountId,
        headers: this.headers(),
        timeout: 15000,
        body,
        read: (answer) => answer,
      });
    } finally {
      // Also after a failure: a change whose answer was lost may have been made.
      this.customerView.clean();
    }
  }
}
