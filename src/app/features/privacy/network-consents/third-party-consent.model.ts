import { Json, readRecord, readText } from '@app/shell/json/read-json';

/** Whether one application may ask about one line for one purpose. */
export interface ThirdPartyConsentModel {
  /** Of the privacy profile that records the decision; "" while there is none. */
  readonly id: string;
  readonly appId: string;
  /** The privacy service's own names for application and purpose. */
  readonly appName: string;
  readonly purposeName: string;
  readonly appFrontName: string;
  /** As the backend has confirmed it; none while the customer hasn't decided. */
  readonly status?: boolean;
}

export function readThirdPartyConsent(json: Json): ThirdPartyConsentModel {
  const consent = readRecord(json);
  return {
    id: readText(consent['id']),
    appId: readText(consent['appId']),
    appName: readText(consent['appName']),
    purposeName: readText(consent['purposeName']),
    appFrontName: readText(consent['appFrontName']),
    status: typeof consent['status'] === 'boolean' ? consent['status'] : undefined,
  };
}
