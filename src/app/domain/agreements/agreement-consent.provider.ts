import { Injectable, inject } from '@angular/core';
import { withoutFirstDash } from '@app/shell/format/documents';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { AGREEMENT_API, AGREEMENT_CONSENT_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { AgreementConsentRootModel } from './agreement.model';

/** What the customer lets the brand do with their data. */
@Injectable({ providedIn: 'root' })
export class AgreementConsentProvider {
  private readonly resource = inject(ResourceClient);

  /** The query is the customer's id. */
  getData(query: string, documentType: string, documentId: string): Promise<AgreementConsentRootModel> {
    return this.resource.get({
      serviceId: AGREEMENT_CONSENT_SERVICE_ID,
      path: `${AGREEMENT_API}$1/agreementConsent/$2/$3?$4`,
      values: [MICROSERVICES_BRAND, documentType, withoutFirstDash(documentId), query],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      key: query,
      timeout: 15000,
      mock: { suffix: 'Get', remote: true },
      read: (body) => new AgreementConsentRootModel(body),
    });
  }
}
