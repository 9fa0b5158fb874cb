/*
 * Signs customers in and out and hands out the tokens that other parts of the app ask for. Sign-in
 * creates a session and puts its id in a cookie; sign-out removes both. The online shop has its
 * own two steps: one request stores a token for a document, and the next exchanges it for a
 * redirect.
 */
import { Hono } from 'hono';
import { deleteCookie, setCookie } from 'hono/cookie';
import {
  HEADER_JWT_QMX,
  LOGADO_UNICO_API,
  LOGIN_HUB_USER_PATH,
  MICROSERVICES_BRAND,
  QMX_JWT_TOKEN_API,
  SSO_API,
} from '../../src/app/shell/http/resource-paths';
import { bases, expired, failure, ownAddress, SandboxEnv, sessionCookie } from '../http';
import { plainDocument } from '../world/customer';

/** Too common to be safe; the identity service refuses them at sign-in and as a new password. */
export const isWeak = (password: string) =>
  /^(\d+|\D+)$/.test(password) || /^(password|contrasena|brivona)1?$/i.test(password);

export const identity = new Hono<SandboxEnv>();

identity.post(bases.urlHupaAuth, async (c) => {
  const form = new URLSearchParams(await c.req.text());
  // The document goes before the phone number. An empty `wt-docid` still counts as given, since
  // `??` passes over null only.
  const customer = c.get('state').findCustomer(form.get('wt-docid') ?? form.get('wt-msisdn') ?? '');
  // An unknown customer and a wrong password get the same answer. The block and the weak password
  // are reported only after the password has matched.
  if (!customer || customer.password !== form.get('wt-pwd')) {
    return failure(c, 401, 108, 'Credenciales no válidas');
  }
  if (customer.blocked) {
    return failure(c, 403, 116, 'Cliente en lista de bloqueo');
  }
  if (isWeak(customer.password)) {
    return failure(c, 403, 138, 'Contraseña débil');
  }
  const session = c.get('state').signIn(customer, c.get('session'));
  setCookie(c, sessionCookie, session.id, { path: '/', httpOnly: true, sameSite: 'Lax' });
  // The session id in hexadecimal, so an id of "ab" would give "6162".
  const validation = Buffer.from(session.id).toString('hex');
  if (!form.get('os')) {
    setCookie(c, 'ssosesion', validation, { path: '/', sameSite: 'Lax' });
  }
  return c.json({ loginValidation: { validation, validationCode: '0', retryNumber: '0' }, error: { code: 0 } });
});

// A route matches the path alone, so the query part of the configured address is cut off.
identity.get(bases.logoutHupa.split('?')[0], (c) => {
  c.get('state').sessions.delete(c.get('session')?.id);
  deleteCookie(c, sessionCookie);
  return c.redirect(ownAddress(c, c.req.query('goto') ?? '/'));
});

/** The private area begins with the app. */
identity.get(bases.urlServer, (c) => c.redirect('/'));

identity.get(`${bases.urlMicroServicesPublic}${LOGIN_HUB_USER_PATH}`, (c) => {
  const session = c.get('session');
  return session ? c.json({ document: session.customer.document }) : c.json(expired.identity, 401);
});

identity.post(`${bases.urlMicroServices}${SSO_API}/:type/:id`, async (c) => {
  const { inputInfo } = await c.req.json<{ inputInfo?: { name: string; value: string }[] }>();
  const token = inputInfo?.find(({ name }) => name === 'token')?.value ?? '';
  // The chain packs the id from the address and the token, joined by a colon, as base64url.
  return token
    ? c.json({ chain: Buffer.from(`${c.req.param('id')}:${token}`).toString('base64url'), error: { code: 200 } })
    : failure(c, 400, 400, 'Falta el token');
});

identity.get(`${bases.urlMicroQmxOpenApi}${QMX_JWT_TOKEN_API}`, (c) => {
  // The constant is a JSON object whose first key is the name of the header that carries the
  // document.
  const [header] = Object.keys(JSON.parse(HEADER_JWT_QMX) as object);
  const document = c.req.header(header ?? '') ?? '';
  return c.json({ 'Token-JWT': `Bearer ${Buffer.from(document).toString('base64url')}.sandbox` });
});

// The one-time token that signs a customer into the online shop

const shop = `${bases.urlMicroServicesPublic}${LOGADO_UNICO_API.replace('$1', MICROSERVICES_BRAND)}`;

identity.post(`${shop}/getTokenAppJix`, async (c) => {
  const { docId = '' } = await c.req.json<{ docId?: string }>();
  if (!c.get('state').findCustomer(docId)) {
    return failure(c, 404, 404, 'No conocemos ese documento');
  }
  const token = crypto.randomUUID();
  // Validation must use the same key, `shopTokens`, to find this map again. The document is stored
  // in plain form because the comparison there uses that form.
  c.get('state')
    .keep('shopTokens', () => new Map<string, string>())
    .set(token, plainDocument(docId));
  return c.json({ token, error: { code: 200 } });
});

identity.get(`${shop}/validateTokenAppJix`, (c) => {
  const { docId = '', token = '', goto = '', gotoOnFail = '' } = c.req.query();
  const tokens = c.get('state').keep('shopTokens', () => new Map<string, string>());
  const valid = tokens.get(token) === plainDocument(docId);
  // Deleted whether or not it matched, so a token gets one attempt, and a wrong document uses it
  // up.
  tokens.delete(token);
  return c.redirect(ownAddress(c, valid ? goto : gotoOnFail));
});
