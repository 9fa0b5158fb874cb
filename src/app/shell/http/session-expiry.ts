import { readRecord } from '../json/read-json';

export type ExpiryShape = 'microservice' | 'identity';

/** The two ways in which an answer says that the customer's session has ended. */
export function expiryOf(body: unknown): ExpiryShape | undefined {
  const { status, message } = readRecord(body);
  if (readRecord(status)['code'] === '9999') return 'microservice';
  return status === 'failed' && message === 'Identity failed!' ? 'identity' : undefined;
}
