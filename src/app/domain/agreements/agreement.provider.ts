import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { errorCodeOf } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { AGREEMENT_API, AGREEMENT_SERVICE_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { getErrorMessage, isConclusive } from './agreement-errors';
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
  private readonly logs = inject(LogsProvider);
  private readonly headers = injectApiLayerHeaders();

  /** Rejects with an answer that doesn't tell whether the line is bound. */
  async getData(phoneNumber: string, profile: CmsProfile): Promise<AgreementConsentRootModel> {
    try {
      const answer = await this.request(phoneNumber, profile);
      const message = getErrorMessage(answer.error.code);
      if (message) this.logs.debugLog('AgreementProvider', message);
      return answer;
    } catch (failure) {
      this.logs.errorLog('AgreementProvider', getErrorMessage(errorCodeOf(failure)));
      throw failure;
    }
  }

  clean(phoneNumber: string): void {
    this.resource.clean(AGREEMENT_SERVICE_ID, phoneNumber);
  }

  cleanAll(): void {
    this.resource.cleanAll(AGREEMENT_SERVICE_ID);
  }

  private request(phoneNumber: string, profile: CmsProfile): Promise<AgreementConsentRootModel> {
    return this.resource.get({
      serviceId: AGREEMENT_SERVICE_ID,
      path: `${AGREEMENT_API}agreement/$1/$2?type=$3`,
      values: [MICROSERVICES_BRAND, phoneNumber, lineTypes[profile] ?? 'default'],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      key: phoneNumber,
      timeout: 15000,
      headers: this.headers(),
      mock: { suffix: 'Get' },
      read: (body) => new AgreementConsentRootModel(body),
      isSuccess: isConclusive,
    });
  }
}
