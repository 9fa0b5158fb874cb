import { HttpErrorResponse } from '@angular/common/http';
import { readNumber, readRecord } from '@app/shell/json/read-json';

export enum TokenReceiverErrorCode {
  /** The customer has no contact to which a code could go. */
  ONLY_LAND_LINE_NOT_EMAIL = 403,
}

/** Why the token service failed. Code 0 means that it said nothing. */
export class TokenServiceErrorModel {
  constructor(readonly code = 0) {}

  static of(failure: unknown): TokenServiceErrorModel {
    if (failure instanceof TokenServiceErrorModel) return failure;
    const body: unknown = failure instanceof HttpErrorResponse ? failure.error : undefined;
    if (!body || body instanceof ProgressEvent) return new TokenServiceErrorModel();
    return new TokenServiceErrorModel(readNumber(readRecord(body)['code'], 200));
  }
}
