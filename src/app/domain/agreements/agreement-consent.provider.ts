import { Injectable, inject } from '@angular/core';
import { withoutFirstDash } from '@app/shell/format/documents';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { AGREEMENT_API, AGREEMENT_CONSENT_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { AgreementConsentRootModel } from './agreement.model';

/** The customer's id alone asks for all consents; parameters ask for some. */
export type ConsentQuery = string | Record<string, string>;

/** What the customer lets the brand do with their data. */
@Injectable({ providedIn: 'root' })
export class AgreementConsentProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  getData(query: ConsentQuery, documentType: string, documentId: string): Promise<AgreementConsentRootModel> {
    const path = `${AGREEMENT_API}$1/agreementConsent/$2/$3`;
    const values = [MICROSERVICES_BRAND, documentType, withoutFirstDash(documentId)];
    const isAboutExistence = typeof query !== 'string' && query['type'] === 'existConsent';
    return this.resource.get({
      serviceId: AGREEMENT_CONSENT_SERVICE_ID,
      ...(typeof query === 'string' ? { path: `${path}?$4`, values: [...values, query] } : { path, values, query }),
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      timeout: 15000,
      headers: this.headers(),
      mock: { suffix: 'Get', remote: true },
      read: (body) => new AgreementConsentRootModel(body),
      // Consents count whatever the code that comes with them. Whether one exists is also told by a refusal.
      isSuccess: ({ Agreement, error }) =>
        Agreement.getAllAgreements().length > 0 || !isRefusal({ error }) || isAboutExistence,
    });
  }

  cleanAll(): void {
    this.resource.cleanAll(AGREEMENT_CONSENT_SERVICE_ID);
  }
}
