import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { AGREEMENT_API, AGREEMENT_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { CmsProfile } from '@app/shell/session/line-profile';
import { AgreementConsentRootModel } from './agreement.model';

const lineTypes: Partial<Record<CmsProfile, string>> = {
  [CmsProfile.MOBILE]: 'mobile',
  [CmsProfile.LANDLINE]: 'fixed',
  [CmsProfile.BROADBAND]: 'fixed',
};

/** For how long a line is bound to the brand. */
@Injectable({ providedIn: 'root' })
export class AgreementProvider {
  private readonly resource = inject(ResourceClient);

  /** Resolves with every answer: a line without agreements is answered with an error code. */
  getData(phoneNumber: string, profile: CmsProfile): Promise<AgreementConsentRootModel> {
    return this.resource.get({
      serviceId: AGREEMENT_SERVICE_ID,
      path: `${AGREEMENT_API}agreement/$1/$2?type=$3`,
      values: [MICROSERVICES_BRAND, phoneNumber, lineTypes[profile] ?? 'default'],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      key: phoneNumber,
      timeout: 15000,
      mock: { suffix: 'Get' },
      read: (body) => new AgreementConsentRootModel(body),
    });
  }
}
