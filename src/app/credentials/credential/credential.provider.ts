import { Injectable, inject } from '@angular/core';
import { errorRecordOf } from '@app/shell/http/backend-error';
import { EndPointId } from '@app/shell/http/endpoints';
import { rejectWith } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  CREDENTIAL_API,
  CREDENTIAL_CONTACTS_PATH,
  CREDENTIAL_ID,
  LOGIN_HUB_USER_PATH,
  MICCREDENTIAL_API,
  MICCREDENTIAL_ID,
  MICROSERVICES_BRAND,
} from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import {
  CredentialErrorModel,
  CredentialMsisdnModel,
  CredentialTokenResponseModel,
  LoginHubUser,
} from './credential.model';
import { getErrorMsg, isValidPasswords } from './password-rules';

const TIMEOUT = 15000;
const SLOW_SAMPLE = 2500;

/** How the backend says that it sent a code, and that a code is right. */
const sentCodes: readonly (number | undefined)[] = [0, 1, 3];
const RIGHT_CODE = 5;

/** What a caller gets to know of a failure: always a record with the backend's code. */
const credentialFailure = (failure: unknown) =>
  failure instanceof CredentialTokenResponseModel
    ? Promise.reject(failure)
    : rejectWith(new CredentialErrorModel(errorRecordOf(failure)), failure);

/**
 * Passwords: who may get a new one, the codes that prove it, and the change itself. No key of a request holds a
 * code, for keys are written into the log.
 */
@Injectable({ providedIn: 'root' })
export class CredentialProvider {
  readonly isValidPasswords = isValidPasswords;
  readonly getErrorMsg = getErrorMsg;

  private readonly resource = inject(ResourceClient);

  /** The mobile lines and the e-mail address to which the codes of this document can go. */
  getData(document: string): Promise<CredentialMsisdnModel> {
    return this.resource
      .get({
        serviceId: CREDENTIAL_ID,
        path: CREDENTIAL_CONTACTS_PATH,
        values: [document],
        endpoint: EndPointId.MICROSERVICES_PUBLIC,
        key: document,
        timeout: TIMEOUT,
        mock: { suffix: 'msisdns', remote: true },
        read: (body) => new CredentialMsisdnModel(body),
      })
      .catch(credentialFailure);
  }

  clean(document: string): void {
    this.resource.clean(CREDENTIAL_ID, document);
  }

  cleanAll(): void {
    this.resource.cleanAll(CREDENTIAL_ID);
  }

  /** Who is signed in at the login hub, if anybody is. */
  getUser(): Promise<LoginHubUser | undefined> {
    return this.resource.get({
      serviceId: CREDENTIAL_ID,
      path: LOGIN_HUB_USER_PATH,
      endpoint: EndPointId.MICROSERVICES_PUBLIC,
      key: 'getuser',
      useCache: false,
      timeout: TIMEOUT,
      read: (body) => {
        const document = readText(readRecord(body)['document']);
        return document ? { document } : undefined;
      },
    });
  }

  /** Sends a code to a mobile line or an e-mail address of the document. */
  tokenManager(receiver: string, document: string): Promise<CredentialTokenResponseModel> {
    return this.resource
      .get({
        serviceId: CREDENTIAL_ID,
        path: `${CREDENTIAL_API}${MICROSERVICES_BRAND}/tokenManager?msisdn=$1&doc=$2`,
        values: [receiver, document],
        endpoint: EndPointId.MICROSERVICES_PUBLIC,
        key: `tokenManager${receiver}`,
        useCache: false,
        timeout: TIMEOUT,
        // Each try sends a code of its own, and only the last one counts.
        retries: 0,
        mock: { suffix: 'tokenManager', remote: true },
        read: (body) => new CredentialTokenResponseModel(body),
        isSuccess: ({ code }) => sentCodes.includes(code),
      })
      .catch(credentialFailure);
  }

  tokenValidate(receiver: string, token: string): Promise<CredentialTokenResponseModel> {
    return this.resource
      .get({
        serviceId: CREDENTIAL_ID,
        path: `${CREDENTIAL_API}/tokenValidate?msisdn=$1&token=$2`,
        values: [receiver, token],
        endpoint: EndPointId.MICROSERVICES_PUBLIC,
        key: 'tokenValidate',
        secret: true,
        timeout: TIMEOUT,
        retries: 0,
        mock: { suffix: 'tokenValidate', remote: true },
        read: (body) => new CredentialTokenResponseModel(body),
        isSuccess: ({ code }) => code === RIGHT_CODE,
      })
      .catch(credentialFailure);
  }

  /** The new password of whom a mobile line belongs to. */
  changePWD(publickey: string, password: string, token: string): Promise<void> {
    const path = `${CREDENTIAL_API}${MICROSERVICES_BRAND}/changePWD`;
    return this.write('changePWD', path, { publickey, password, token });
  }

  /** The new password of whom a document belongs to. */
  altaSilenciosa(docid: string, password: string, token: string): Promise<void> {
    return this.write('altaSilenciosa', `${CREDENTIAL_API}altaSilenciosa`, { docid, password, token });
  }

  /** The TV account's password. The code 501 asks for a second factor, after which the same change is sent again. */
  changePwdTvPrivate(
    publickey: string,
    publickeyType: string | null,
    password: string,
    token: string | null,
  ): Promise<void> {
    const path = `${MICCREDENTIAL_API}${MICROSERVICES_BRAND}/changePwdTvPrivate`;
    const body = { publickey, publickeyType, password, token };
    return this.write('changePwdTvPrivate', path, body, MICCREDENTIAL_ID, EndPointId.MICROSERVICES_OPENAPI);
  }

  isEqualsPasswords(password?: string | null, confirmation?: string | null): boolean {
    return password == null || confirmation == null || password === confirmation;
  }

  /** Fields without a text are left out; those that are null are sent. */
  private async write(
    operation: string,
    path: string,
    fields: Record<string, string | null>,
    serviceId = CREDENTIAL_ID,
    endpoint = EndPointId.MICROSERVICES_PUBLIC,
  ): Promise<void> {
    await this.resource
      .post({
        serviceId,
        path,
        endpoint,
        key: operation,
        timeout: TIMEOUT,
        body: Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== '')),
        mock: { suffix: operation, delay: SLOW_SAMPLE, remote: true },
        read: (body) => new CredentialErrorModel(readRecord(body)['error']),
        isSuccess: ({ code }) => code === 200,
      })
      .catch(credentialFailure);
  }
}
