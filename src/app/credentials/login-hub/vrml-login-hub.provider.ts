import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { MICROSERVICES_BRAND, VRM_LOGIN_HUB_API, VRM_LOGIN_HUB_ID } from '@app/shell/http/resource-paths';

const FACTORS = `${VRM_LOGIN_HUB_API}/doubleauthenticationfactors`;

/** Sends the code that confirms a protected change, and checks it. Any answer is a success. */
@Injectable({ providedIn: 'root' })
export class VrmlLoginHubProvider {
  private readonly resource = inject(ResourceClient);

  postData(receiver: string, operation: string): Promise<void> {
    return this.post('PostSend', `${FACTORS}?brand=$1&id=$2&operation=$3`, [receiver, operation]);
  }

  validateToken(receiver: string, operation: string, token: string): Promise<void> {
    const path = `${FACTORS}/validate?brand=$1&id=$2&operation=$3&token=$4`;
    return this.post('PostValidate', path, [receiver, operation, token]);
  }

  private post(suffix: string, path: string, values: string[]): Promise<void> {
    return this.resource.post({
      serviceId: VRM_LOGIN_HUB_ID,
      path,
      values: [MICROSERVICES_BRAND, ...values],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      timeout: 15000,
      mock: { suffix },
    });
  }
}
