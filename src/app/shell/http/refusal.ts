import { HttpErrorResponse } from '@angular/common/http';
import { readNumber, readRecord } from '../json/read-json';
import { isSilence } from '../within';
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

/** A lost connection or a time-out (0), a success that can't be read, and a gateway that has heard nothing either. */
const isNoAnswer = (status: number) => status < 300 || status === 502 || status === 504;

/** No answer came, so nobody knows what became of the request. A resource's own error holds that as its `cause`. */
export function isUnanswered(failure: unknown): boolean {
  if (failure instanceof HttpErrorResponse) return isNoAnswer(failure.status);
  const cause: unknown = readRecord(failure)['cause'];
  return isSilence(failure) || (cause !== undefined && isUnanswered(cause));
}

/** Rejects with a resource's own record of a failure. Its cause tells a request without an answer from a refused one. */
export const rejectWith = (record: object, cause: unknown): Promise<never> =>
  Promise.reject(Object.assign(record, { cause }));
