import { Next } from 'hono';
import { SandboxContext } from './http';
import { LogEntry } from './state';

const secretNames = [
  /pwd|passw|passphrase|presharedkey|token|clave|^code$/i,
  /iban|accountNumber$|card_?(number|holder|expiry)|^(pan|cv[cv]2?|numeroCifrado|mascara|hash)$/i,
  // As a word of its own: "shipping" and "ping" are no secrets.
  /(^|[^a-z])(pin|puk)(?![a-z])|Pin(?![a-z])|Puk|PUK|(?<![A-Z])PIN(?![A-Z])/,
];
const isSecret = (name: unknown) => secretNames.some((pattern) => pattern.test(String(name)));

/** Hides what lies under a secret name, also where name and value stand side by side. */
function mask(value: unknown): unknown {
  if (Array.isArray(value)) {
    return value.map(mask);
  }
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  const isSecretPair = 'name' in value && isSecret(value.name);
  return Object.fromEntries(
    Object.entries(value).map(([key, inner]) => {
      const hide = typeof inner !== 'object' && (isSecret(key) || (isSecretPair && key === 'value'));
      return [key, hide ? '***' : mask(inner)];
    }),
  );
}

const maskQuery = (text: string) =>
  text.replace(/([^=&?]+)=[^&]*/g, (pair, name: string) => (isSecret(name) ? `${name}=***` : pair));

async function readBody(c: SandboxContext): Promise<unknown> {
  const type = c.req.header('content-type') ?? '';
  if (c.req.method === 'GET' || type.startsWith('multipart/')) {
    return undefined;
  }
  const text = await c.req.text();
  if (type.includes('urlencoded')) {
    return mask(Object.fromEntries(new URLSearchParams(text)));
  }
  try {
    return text === '' ? undefined : mask(JSON.parse(text));
  } catch {
    return `(${text.length} caracteres)`;
  }
}

/** Notes each request with its outcome; a caller that hangs up before the answer shows as cancelled. */
export async function recordRequest(c: SandboxContext, next: Next): Promise<void> {
  const state = c.get('state');
  const { pathname, search } = new URL(c.req.url);
  const entry: LogEntry = {
    at: state.now().toISOString(),
    method: c.req.method,
    path: pathname + maskQuery(search),
    session: c.get('session') !== undefined,
    cancelled: false,
  };
  state.log.push(entry);
  if (state.log.length > 2000) {
    state.log.shift();
  }
  const outgoing = c.env?.outgoing;
  outgoing?.on('close', () => {
    entry.cancelled = !outgoing.writableFinished;
  });
  entry.body = await readBody(c);
  await next();
  entry.status = c.res.status;
}
