import { HttpErrorResponse } from '@angular/common/http';
import { readNumber, readRecord } from '../json/read-json';
import { isSuccessCode } from './api-error.model';

/** The backend's code in an answer, a model of one or a failure: under `error` or at the top, as a number or a text. */
export function errorCodeOf(outcome: unknown): number | undefined {
  const answer = readRecord(outcome instanceof HttpErrorResponse ? outcome.error : outcome);
  const codes = [readRecord(answer['error'])['code'], answer['code']]
    .map((code) => readNumber(code, NaN))
    .filter(Number.isFinite);
  return codes.find((code) => !isSuccessCode(code)) ?? codes[0];
}

/** Whether an answer that came as a success says no. */
export function isRefusal(answer: unknown): boolean {
  const code = errorCodeOf(answer);
  return readRecord(answer)['result'] === 'KO' || (code !== undefined && !isSuccessCode(code));
}

/** No answer came, so nobody knows what became of the request. A resource's own error may hold that as its `cause`. */
export const isUnanswered = (failure: unknown): boolean =>
  [failure, readRecord(failure)['cause']].some((each) => each instanceof HttpErrorResponse && each.status === 0);
