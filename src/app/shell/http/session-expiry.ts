import { readRecord } from '../json/read-json';

type ExpiryShape = 'microservice' | 'identity';

/** What was asked for as a text or a file may be an answer of this kind all the same. */
function parse(body: unknown): unknown {
  const text = body instanceof ArrayBuffer ? new TextDecoder().decode(body) : body;
  if (typeof text !== 'string') return text;
  try {
    return text.startsWith('{') ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/** The two ways in which an answer says that the customer's session has ended. */
export function expiryOf(body: unknown): ExpiryShape | undefined {
  const { status, message } = readRecord(parse(body));
  if (readRecord(status)['code'] === '9999') return 'microservice';
  return status === 'failed' && message === 'Identity failed!' ? 'identity' : undefined;
}
