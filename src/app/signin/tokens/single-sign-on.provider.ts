import { Injectable, inject } from '@angular/core';
import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { ResourceClient } from '@app/shell/http/resource-client';
import { SSO_API, SSO_ID } from '@app/shell/http/resource-paths';
import { Json, readRecord, readText } from '@app/shell/json/read-json';

class SsoResponseModel {
  /** The encrypted token; "" when the service gave none. */
  readonly chain: string;
  readonly error: ApiErrorResponseModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.chain = readText(answer['chain']);
    this.error = new ApiErrorResponseModel(200).deserialize(answer['error']);
  }
}

/** Has the backend encrypt a token for the brand's other sites. */
@Injectable({ providedIn: 'root' })
export class SingleSignOnProvider {
  private readonly resource = inject(ResourceClient);

  /** Resolves with every answer, whatever its error code. */
  postData(cipherType: string, cipherId: string, keyName: string, token: string): Promise<SsoResponseModel> {
    return this.resource.post({
      serviceId: SSO_ID,
      path: `${SSO_API}/$1/$2`,
      values: [cipherType, cipherId],
      body: {
        encryptType: cipherType,
        inputInfo: [
          { name: 'token', value: token },
          { name: 'key', value: keyName },
        ],
      },
      read: (body) => new SsoResponseModel(body),
      isSuccess: () => true,
    });
  }
}
