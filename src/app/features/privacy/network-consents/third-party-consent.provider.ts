/*
 * Reads which applications may ask about a line for a purpose, with the customer's decision on
 * each. The access token is renewed for the customer's document before the request is built,
 * because the headers carry it. Answers are kept under the line's number, which lets a change of
 * one line drop just that line's consents.
 */
import { Injectable, inject } from '@angular/core';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { apiLayerEndpoint } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { THIRD_PARTY_CONSENT_API, THIRD_PARTY_CONSENT_ID } from '@app/shell/http/resource-paths';
import { readList, readRecord } from '@app/shell/json/read-json';
import { JwtTokenSecurityProvider } from '@app/signin/tokens/jwt-token-security.provider';
import { injectConsentHolder } from './consent-holder';
import { ThirdPartyConsentModel, readThirdPartyConsent } from './third-party-consent.model';

/** The applications of a purpose, each with what the customer has decided for a line. */
@Injectable({ providedIn: 'root' })
export class ThirdPartyConsentProvider {
  private readonly resource = inject(ResourceClient);
  private readonly tokens = inject(JwtTokenSecurityProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly holder = injectConsentHolder();

  async getData(msisdn: string, purposeId: string): Promise<ThirdPartyConsentModel[]> {
    const { document, isCompany } = this.holder();
    // Has to finish before getTokenJwt is called below, or the headers would carry the earlier
    // token.
    await this.tokens.renewTokenJwt(document);
    const applications = this.resource.get({
      serviceId: THIRD_PARTY_CONSENT_ID,
      path: `${THIRD_PARTY_CONSENT_API}/consents`,
      query: { msisdn, purposeId, segment: isCompany ? 'empresa' : 'residencial' },
      endpoint: apiLayerEndpoint(),
      key: msisdn,
      headers: this.utils.createHeaderQmx(this.tokens.getTokenJwt(), document),
      timeout: 15000,
      retries: 1,
      mock: { suffix: 'applications' },
      read: (body) => {
        const consents = readRecord(body)['consents'];
        // Throwing keeps a malformed answer from looking like a purpose without applications.
        if (!Array.isArray(consents)) throw new Error('the answer lacks the consents');
        // An entry with neither id nor name is dropped, as a decision about it couldn't say which
        // application it concerns. One of the two is enough.
        return readList(consents, readThirdPartyConsent).filter(({ appId, appName }) => appId || appName);
      },
    });
    // After a failed read the stored answers of this service are cleaned for all lines, not just
    // for this one. The failure is thrown on, so the caller still learns of it.
    return applications.catch((failure: unknown) => {
      this.resource.cleanAll(THIRD_PARTY_CONSENT_ID);
      throw failure;
    });
  }

  /**
   * Called after each attempt to change a consent of this line, so that the next read asks the
   * backend.
   */
  clean(msisdn: string): void {
    this.resource.clean(THIRD_PARTY_CONSENT_ID, msisdn);
  }
}
