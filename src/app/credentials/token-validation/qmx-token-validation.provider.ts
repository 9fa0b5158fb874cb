/*
 * Asks the token service for a customer's contacts, and sends and checks one-time codes, through
 * two sets of ids and paths: a general one and one for eSIMs. Both reads meet in `getReceivers`,
 * which renews the token, checks the answer and turns it into a model; the writes end in `post`.
 * The headers take the token that is held at the moment of the request, so a renewal has to be
 * finished before it. A failed request reaches the caller as a `TokenServiceErrorModel` with the
 * code of the answer.
 */
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { withoutFirstDash } from '@app/shell/format/documents';
import { apiLayerEndpoint } from '@app/shell/http/endpoints';
import { errorCodeOf, isRefusal, rejectWith } from '@app/shell/http/refusal';
import { ResourceClient, ResourceRequest, ResourceWrite } from '@app/shell/http/resource-client';
import {
  CREDENTIAL_ID,
  MICROSERVICES_BRAND,
  QMX_TOKEN_VALIDATION_API,
  QMX_TOKEN_VALIDATION_ESIM_API,
  QMX_TOKEN_VALIDATION_ESIM_ID,
  QMX_TOKEN_VALIDATION_ID,
} from '@app/shell/http/resource-paths';
import { Json } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginProvider } from '@app/signin/login.provider';
import { JwtTokenSecurityProvider } from '@app/signin/tokens/jwt-token-security.provider';
import {
  EsimTokenReceivers,
  TokenReceiversModel,
  hasTokenReceivers,
  readEsimTokenReceivers,
} from './token-receivers.model';
import { TokenReceiverErrorCode, TokenServiceErrorModel } from './token-service-error.model';

const RECEIVERS = 'getTokenReceivers';
const ESIM_OPERATION = 'COMMUNICATION_TOKEN_IDENTITY_VALIDATION_ESIM';

interface TokenReceiversQuery {
  brand: string;
  document: string;
  segment: string;
  ofuscado: boolean;
  checkMonoLine?: boolean;
}

/**
 * The contacts to which a customer's codes can go; for the data of an eSIM also the codes themselves. Every
 * failure is a `TokenServiceErrorModel`.
 */
@Injectable({ providedIn: 'root' })
export class QmxTokenValidationProvider {
  private readonly resource = inject(ResourceClient);
  private readonly tokens = inject(JwtTokenSecurityProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly login = inject(LoginProvider);
  private readonly utils = inject(AppUtilsProvider);

  getData(query: TokenReceiversQuery): Promise<TokenReceiversModel> {
    return this.getReceivers(query.document, {
      serviceId: QMX_TOKEN_VALIDATION_ID,
      path: `${QMX_TOKEN_VALIDATION_API}${RECEIVERS}`,
      query: { ...query },
      mock: { id: CREDENTIAL_ID, suffix: RECEIVERS },
      read: (body) => new TokenReceiversModel(body),
    });
  }

  getDataEsim(document: string): Promise<EsimTokenReceivers> {
    // The query wants these two words, while the body in `sendTokenEsim` names the same segments
    // "Empresa" and "Residencial".
    const segment = this.isCompany() ? 'business' : 'residential';
    return this.getReceivers(document, {
      serviceId: QMX_TOKEN_VALIDATION_ESIM_ID,
      path: `${QMX_TOKEN_VALIDATION_ESIM_API}tokenReceivers?brand=$1&document=$2&segment=$3`,
      values: [MICROSERVICES_BRAND, document, segment],
      mock: { suffix: RECEIVERS },
      read: readEsimTokenReceivers,
    });
  }

  /** Sends a code for any operation, or checks one: the path says which. */
  async postData(
    brand: string,
    id: string,
    operation: string,
    token: string,
    path: string,
    query: { document: string },
  ): Promise<void> {
    // Has to be awaited first: `post` builds its headers from the token that is held by then.
    await this.tokens.renewTokenJwt(query.document);
    await this.post(query.document, {
      serviceId: QMX_TOKEN_VALIDATION_ID,
      path: `${QMX_TOKEN_VALIDATION_API}${path}`,
      query,
      body: withoutEmpty({ brand, id, operation, token }),
    });
  }

  /** One and the same code goes to all the contacts. */
  async sendTokenEsim(phoneNumbers: readonly string[], email: string | null): Promise<void> {
    const document = this.getDocument();
    await this.tokens.renewTokenJwt(document);
    await this.postEsim('sendToken', {
      brand: MICROSERVICES_BRAND,
      msisdns: phoneNumbers,
      email,
      operation: ESIM_OPERATION,
      document,
      documentType: this.customerView.getWzqIDtype(),
      segment: this.isCompany() ? 'Empresa' : 'Residencial',
    });
  }

  /**
   * Renews no token, unlike `sendTokenEsim`, so the check goes out with the one held at that time.
   */
  async validateTokenEsim(phoneNumbers: readonly string[], token: string): Promise<void> {
    // Encoded here because the document goes straight into the path: a "&" or a blank in it would
    // change the query.
    const path = `validateToken?document=${encodeURIComponent(this.getDocument())}`;
    const channel = environment.env.browserMode ? 'movilizado' : 'app';
    // The check names the first line alone, in a list of one; without any line that list holds an
    // empty text.
    await this.postEsim(path, { token, phoneNumber: [phoneNumbers[0] ?? ''], channel });
  }

  cleanAll(): void {
    this.resource.cleanAll(QMX_TOKEN_VALIDATION_ID);
    this.resource.cleanAll(QMX_TOKEN_VALIDATION_ESIM_ID);
  }

  private async getReceivers<T>(document: string, request: ResourceRequest<T>): Promise<T> {
    await this.tokens.renewTokenJwt(document);
    // Can still fail a call whose request went well: `{ onlyTokenReceiver: null }` names no
    // contact and gives 403, whereas a body that `isRefusal` recognises gives its own code. An
    // empty list of contacts passes, since only null and undefined count as none.
    const read = (body: Json): T => {
      if (hasTokenReceivers(body)) return request.read(body);
      const { ONLY_LAND_LINE_NOT_EMAIL } = TokenReceiverErrorCode;
      throw new TokenServiceErrorModel(isRefusal(body) ? errorCodeOf(body) : ONLY_LAND_LINE_NOT_EMAIL);
    };
    try {
      // The request is spread first so that the shared settings win. Above all, the checking
      // `read` takes the place of the caller's, which it calls itself once the body has passed.
      return await this.resource.get({
        ...request,
        endpoint: apiLayerEndpoint(),
        key: `${RECEIVERS}${document}`,
        timeout: 15000,
        retries: 1,
        headers: this.utils.createHeaderQmx(this.tokens.getTokenJwt(), document),
        read,
      });
    } catch (failure) {
      // Covers both services, whichever of the two reads has failed.
      this.cleanAll();
      // An error thrown by `read` passes through `of` unchanged, so its 403 survives. An HTTP
      // failure is read from its body: `{ code: 400 }` gives 400, a body without a code 200, and
      // no body 0.
      throw TokenServiceErrorModel.of(failure);
    }
  }

  private postEsim(path: string, body: object): Promise<void> {
    // The service knows the customer by the body; its gateway only wants some text here.
    return this.post('document', {
      serviceId: QMX_TOKEN_VALIDATION_ESIM_ID,
      path: `${QMX_TOKEN_VALIDATION_ESIM_API}${path}`,
      body,
    });
  }

  /**
   * The shared end of all writes. It renews nothing itself, and the document goes into the headers
   * only, so a caller puts it into the query or the body as well.
   */
  private async post(document: string, request: ResourceWrite<void>): Promise<void> {
    try {
      await this.resource.post({
        ...request,
        endpoint: apiLayerEndpoint(),
        timeout: 15000,
        headers: this.utils.createHeaderQmx(this.tokens.getTokenJwt(), document),
      });
    } catch (failure) {
      // A 400 with `{ code: 7 }` rejects with a model of code 7; the first failure is handed on
      // beside it.
      return rejectWith(TokenServiceErrorModel.of(failure), failure);
    }
  }

  private isCompany(): boolean {
    // Any sign-in other than by CIF counts as residential.
    return this.login.getLoginType() === LoginIdType.CIF;
  }

  private getDocument(): string {
    return withoutFirstDash(this.customerView.getDocId());
  }
}
