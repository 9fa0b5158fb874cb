import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { TOKEN_MANAGEMENT_API, TOKEN_MANAGEMENT_ID } from '@app/shell/http/resource-paths';
import { TokenManagementRequestModel } from './token-management-request.model';

const QR_ESIM_EVENT = '2FAQREsimAuthorization';

/** Encrypts what the app hands to other companies, and confirms who asks for the QR code of an eSIM. */
@Injectable({ providedIn: 'root' })
export class TokenManagementProvider {
  private readonly resource = inject(ResourceClient);

  /** Resolves with the encrypted form of the request's token. */
  postData(request: TokenManagementRequestModel): Promise<TokenManagementRequestModel> {
    return this.post('/encryption', request);
  }

  postGenerateToken(phoneNumbers: readonly string[], email: string): Promise<TokenManagementRequestModel> {
    return this.post('', new TokenManagementRequestModel(QR_ESIM_EVENT, 'APP', '', phoneNumbers, email));
  }

  postValidateToken(
    phoneNumbers: readonly string[],
    email: string,
    token: string,
  ): Promise<TokenManagementRequestModel> {
    const request = new TokenManagementRequestModel(QR_ESIM_EVENT, 'APP', token, phoneNumbers, email);
    // No sample can tell whether a token is right: sample mode asks the backend too.
    return this.post('/validation', request, `${TOKEN_MANAGEMENT_ID}Validation`);
  }

  private post(
    operation: string,
    request: TokenManagementRequestModel,
    serviceId = TOKEN_MANAGEMENT_ID,
  ): Promise<TokenManagementRequestModel> {
    return this.resource.post({
      serviceId,
      path: `${TOKEN_MANAGEMENT_API}tokens${operation}`,
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      body: request.toJson(),
      mock: { suffix: 'Post', delay: 2500 },
      read: (body) => TokenManagementRequestModel.read(body),
    });
  }
}
