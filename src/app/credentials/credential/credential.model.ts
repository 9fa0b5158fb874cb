import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { errorCodeOf } from '@app/shell/http/refusal';
import { Json, readNumber, readRecord, readText, readTextList } from '@app/shell/json/read-json';

/** The error part of an answer; without a code it reports success, which here is 200. */
export class CredentialErrorModel extends ApiErrorResponseModel {
  constructor(json?: Json) {
    super(200);
    this.deserialize(json);
  }
}

/** The answer about a code that was sent or checked. No answer at all has no code either. */
export class CredentialTokenResponseModel {
  readonly code?: number;
  readonly message: string;

  constructor(json?: Json) {
    const answer = readRecord(json);
    if (json) this.code = readNumber(answer['code']);
    this.message = readText(answer['message']);
  }
}

/** Where the codes of a document can go. */
export class CredentialMsisdnModel {
  readonly msisdns: string[];
  readonly emailContact: string;
  /** Of a refusal, such as that the document is no customer's. */
  readonly code?: number;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.code = errorCodeOf(json);
    this.msisdns = readTextList(answer['msisdns']).filter(Boolean);
    this.emailContact = readText(answer['emailContact']);
  }
}

/** Who is signed in at the login hub. */
export interface LoginHubUser {
  document: string;
}
