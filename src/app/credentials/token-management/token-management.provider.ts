import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { TOKEN_MANAGEMENT_API, TOKEN_MANAGEMENT_ID } from '@app/shell/http/resource-paths';
import { TokenManagementRequestModel } from './token-management-request.model';

/** Encrypts what the app hands to other companies. */
@Injectable({ providedIn: 'root' })
export class TokenManagementProvider {
  private readonly resource = inject(ResourceClient);

  /** Resolves with the encrypted form of the request's token. */
  postData(request: TokenManagementRequestModel): Promise<TokenManagementRequestModel> {
    return this.resource.post({
      serviceId: TOKEN_MANAGEMENT_ID,
      path: `${TOKEN_MANAGEMENT_API}tokens/encryption`,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      body: request.toJson(),
      mock: { suffix: 'Post', delay: 2500 },
      read: (body) => TokenManagementRequestModel.read(body),
    });
  }
}
