import { HttpErrorResponse } from '@angular/common/http';
import { Json, JsonRecord, readRecord } from '../json/read-json';

/**
 * What the backend says about a request that it refused. Some services put it into the answer's error part, some beside
 * it, some send nothing else. Its code 501 asks for a second factor.
 */
export function errorRecordOf(failure: unknown): JsonRecord {
  const body: Json = failure instanceof HttpErrorResponse ? failure.error : failure;
  const answer = readRecord(body);
  return { ...answer, ...readRecord(answer['error']) };
}
