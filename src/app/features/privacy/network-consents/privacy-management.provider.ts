/*
 * Sends the customer's decisions to the privacy services, either for one application or for all
 * those of a purpose. Both ways build a body that names the deciding party and the line, and both
 * go through one common write. That write also drops the stored consents of the line, so that the
 * next read doesn't bring back the state before the change.
 */
import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient, ResourceWrite } from '@app/shell/http/resource-client';
import {
  PRIVACY_MANAGEMENT_API,
  PRIVACY_MANAGEMENT_ID,
  PROCESS_FLOW_MANAGEMENT_API,
} from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { injectConsentHolder } from './consent-holder';
import { ThirdPartyConsentModel } from './third-party-consent.model';
import { ThirdPartyConsentProvider } from './third-party-consent.provider';

const PROFILES = `${PRIVACY_MANAGEMENT_API}partyPrivacyProfile`;

const decisionOf = (isAccepted: boolean) => (isAccepted ? 'Accepted' : 'Rejected');

/**
 * Empty names are left out, so an application known by its name alone is sent without an id.
 */
const resourceOf = (type: string, names: Record<string, string>) =>
  withoutEmpty({ ...names, '@type': type, '@baseType': 'LogicalResource' });

/** Records which applications may ask about a line. */
@Injectable({ providedIn: 'root' })
export class PrivacyManagementProvider {
  private readonly resource = inject(ResourceClient);
  private readonly consents = inject(ThirdPartyConsentProvider);
  private readonly headers = injectApiLayerHeaders();
  private readonly holder = injectConsentHolder();

  /** The first decision about an application creates its profile. Resolves with the profile's id. */
  async modifyCreatedPrivacyManagement(
    msisdn: string,
    consent: ThirdPartyConsentModel,
    isAccepted: boolean,
  ): Promise<string> {
    const { id, purposeName, appId, appName } = consent;
    // For a first decision the id is "" and is dropped from the body, since the profile doesn't
    // exist yet.
    const body = {
      ...withoutEmpty({ id, name: purposeName }),
      agreedByParty: this.party(),
      resource: [resourceOf('Application', { name: appName, id: appId }), resourceOf('MSISDN', { id: msisdn })],
      partyPrivacyProfileCharValue: [{ value: decisionOf(isAccepted) }],
      partyPrivacyProfileType: { href: '.../partyPrivacyProfileType/4', id: '4' },
    };
    // Without an id the profile is created by a post, and its id comes from the answer. It may be
    // "", which callers have to expect.
    if (!id) return this.write('post', msisdn, { path: PROFILES, body });
    // An existing profile is patched at its own path, with the id put in for $1. The known id is
    // returned, whatever the answer says.
    await this.write('patch', msisdn, { path: `${PROFILES}/$1`, values: [id], body });
    return id;
  }

  /** The same decision for every application of a purpose. */
  async modifyMasivePrivacyManagement(msisdn: string, purposeName: string, isAccepted: boolean): Promise<void> {
    // Names the purpose and the line but no application and no profile, so nothing here tells the
    // caller the ids of profiles that come into being.
    const body = {
      characteristic: [
        withoutEmpty({ name: 'Scope', value: purposeName }),
        { name: 'SelectedValue', value: decisionOf(isAccepted) },
      ],
      relatedParty: [this.party()],
      relatedEntity: [resourceOf('MSISDN', { id: msisdn })],
    };
    await this.write('post', msisdn, {
      path: `${PROCESS_FLOW_MANAGEMENT_API}processFlow/multiplePartyPrivacyProfile`,
      body,
    });
  }

  /**
   * Read at the moment of the change. An empty document is left out instead of being sent as "".
   */
  private party(): Record<string, string> {
    const { document, isCompany } = this.holder();
    return withoutEmpty({ id: document, '@referredType': isCompany ? 'Organization' : 'Individual' });
  }

  private async write(
    method: 'post' | 'patch',
    msisdn: string,
    request: Pick<ResourceWrite<string>, 'path' | 'values' | 'body'>,
  ): Promise<string> {
    try {
      // The await matters: without it, finally would run as soon as the request had started, and a
      // read made meanwhile could store the old consents again.
      return await this.resource[method]({
        ...request,
        serviceId: PRIVACY_MANAGEMENT_API,
        endpoint: EndPointId.MICROSERVICES_OPENAPI,
        key: msisdn,
        timeout: 15000,
        headers: this.headers(),
        mock: { id: PRIVACY_MANAGEMENT_ID },
        read: (answer) => readText(readRecord(answer)['id']),
      });
    } finally {
      // Also after a failure: a change whose answer was lost may have been made.
      this.consents.clean(msisdn);
    }
  }
}
