/*
 * Posts to the login hub's second-factor address, once to have a code sent and once to check what
 * was typed. Both calls share one private method that puts the brand before the caller's values,
 * so $1 is the brand and $2 the receiver.
 */
import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient, ResourceWrite } from '@app/shell/http/resource-client';
import { MICROSERVICES_BRAND, VRM_LOGIN_HUB_API, VRM_LOGIN_HUB_ID } from '@app/shell/http/resource-paths';

const FACTORS = `${VRM_LOGIN_HUB_API}/doubleauthenticationfactors`;

/** Sends the code that confirms a protected change, and checks it. */
@Injectable({ providedIn: 'root' })
export class VrmlLoginHubProvider {
  private readonly resource = inject(ResourceClient);

  /** Any answer says that the code is on its way. */
  postData(receiver: string, operation: string): Promise<void> {
    return this.post('PostSend', `${FACTORS}?brand=$1&id=$2&operation=$3`, [receiver, operation], {
      isSuccess: () => true,
      mayBeText: 'any',
    });
  }

  validateToken(receiver: string, operation: string, token: string): Promise<void> {
    const path = `${FACTORS}/validate?brand=$1&id=$2&operation=$3&token=$4`;
    // Without options of its own, so here the client's usual test of an answer decides, unlike for
    // sending.
    return this.post('PostValidate', path, [receiver, operation, token]);
  }

  /**
   * The options in `answer` are spread last and so win over the fields above them.
   */
  private post(
    suffix: string,
    path: string,
    values: string[],
    answer?: Pick<ResourceWrite<void>, 'isSuccess' | 'mayBeText'>,
  ): Promise<void> {
    return this.resource.post({
      serviceId: VRM_LOGIN_HUB_ID,
      path,
      values: [MICROSERVICES_BRAND, ...values],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      timeout: 15000,
      mock: { suffix },
      ...answer,
    });
  }
}
