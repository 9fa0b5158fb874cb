import { Injectable, inject } from '@angular/core';
import { withoutFirstDash } from '@app/shell/format/documents';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { AGREEMENT_API, AGREEMENT_MODIFY_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { AgreementConsentProvider } from './agreement-consent.provider';
import { AgreementConsentRootModel } from './agreement.model';

export interface ConsentValueModel {
  readonly id: string;
  readonly value: boolean;
}

export enum ConsentSegmentType {
  WHATSAPP = 'WHATSAPP',
}

export interface ConsentChange {
  consents: readonly ConsentValueModel[];
  /** Makes the change the customer's answer to being asked, which the backend dates. */
  mark?: 'ACEPTA' | 'RECHAZA';
  segment?: ConsentSegmentType;
}

interface ModifyConsentRequestModel extends ConsentChange {
  document: string;
  documentType: string;
  customerId: string;
}

function bodyOf({ document, documentType, customerId, consents, mark, segment }: ModifyConsentRequestModel) {
  return {
    ...withoutEmpty({ csn: withoutFirstDash(document) }),
    ...(mark ? {} : withoutEmpty({ documentType, idAccount: customerId })),
    consents: consents.map(({ id, value }) => withoutEmpty({ name: id, value: String(value) })),
    ...(mark && { marcaConsentimiento: mark, segment: 'DATE_CONSENT' }),
    ...(segment && { segment }),
  };
}

/** Gives and withdraws consents. */
@Injectable({ providedIn: 'root' })
export class AgreementModifyConsentProvider {
  private readonly resource = inject(ResourceClient);
  private readonly consents = inject(AgreementConsentProvider);
  private readonly headers = injectApiLayerHeaders();

  async putData(request: ModifyConsentRequestModel): Promise<void> {
    try {
      await this.resource.put({
        serviceId: AGREEMENT_MODIFY_SERVICE_ID,
        path: `${AGREEMENT_API}$1/modifyConsent`,
        values: [MICROSERVICES_BRAND],
        endpoint: EndPointId.MICROSERVICES_OPENAPI,
        timeout: 15000,
        headers: this.headers(),
        mock: { remote: true },
        body: bodyOf(request),
        read: (body) => new AgreementConsentRootModel(body),
        isSuccess: ({ reportsSuccess }) => reportsSuccess,
      });
    } finally {
      // Also after a failure: a change whose answer was lost may have been made.
      this.consents.cleanAll();
    }
  }
}
