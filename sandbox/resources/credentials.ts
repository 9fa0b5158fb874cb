import { Hono } from 'hono';
import {
  CREDENTIAL_API,
  CREDENTIAL_CONTACTS_PATH,
  MICCREDENTIAL_API,
  MICROSERVICES_BRAND,
  TOKEN_MANAGEMENT_API,
} from '../../src/app/shell/http/resource-paths';
import { bases, failure, refuseUnconfirmed, SandboxContext, SandboxEnv } from '../http';
import { Customer, isContactOf, mobileNumbers } from '../world/customer';
import { isWeak } from './identity';

/** Password recovery, for which nobody is signed in, and the password of the television account. */
export const credentials = new Hono<SandboxEnv>();

const base = `${bases.urlMicroServicesPublic}${CREDENTIAL_API}`;
const recovery = 'recuperar';

credentials.get(`${bases.urlMicroServicesPublic}${CREDENTIAL_CONTACTS_PATH.split('?')[0]}`, (c) => {
  const customer = c.get('state').findCustomer(c.req.query('doc') ?? '');
  return customer
    ? c.json({ msisdns: mobileNumbers(customer), emailContact: customer.email?.value ?? '' })
    : failure(c, 404, 120, 'El documento no es de ningún cliente');
});

credentials.get(`${base}${MICROSERVICES_BRAND}/tokenManager`, (c) => {
  const { msisdn = '', doc = '' } = c.req.query();
  const customer = c.get('state').findCustomer(doc);
  if (!customer || !isContactOf(customer, msisdn)) {
    return failure(c, 400, 121, 'El contacto no es del titular');
  }
  c.get('state').sendCode(msisdn, recovery);
  return c.json({ code: 0, message: 'Clave enviada' });
});

const wrongCode = { wrong: 6, expired: 7, tooMany: 8 };

/** The base ends in "/" and so begins the path: the request arrives with both. */
credentials.get(`${base}/tokenValidate`, (c) => {
  const { msisdn = '', token = '' } = c.req.query();
  const result = c.get('state').checkCode(msisdn, recovery, token);
  return result === 'right'
    ? c.json({ code: 5, message: 'Clave correcta' })
    : failure(c, 400, wrongCode[result], 'Clave no válida');
});

function changePassword(
  c: SandboxContext,
  customer: Customer | undefined,
  receiver: string,
  password = '',
  token = '',
) {
  const state = c.get('state');
  if (!customer || state.checkCode(receiver, recovery, token) !== 'right') {
    return failure(c, 400, 134, 'La clave ya no sirve');
  }
  if (password.length < 8) {
    return failure(c, 400, 129, 'Contraseña no válida');
  }
  if (isWeak(password)) {
    return failure(c, 400, 138, 'Contraseña demasiado común');
  }
  customer.password = password;
  state.endOtherSessions(customer, c.get('session'));
  state.forgetCode(receiver, recovery);
  return c.json({});
}

credentials.post(`${base}${MICROSERVICES_BRAND}/changePWD`, async (c) => {
  const { publickey = '', password, token } = await c.req.json<Record<string, string>>();
  return changePassword(c, c.get('state').findCustomer(publickey), publickey, password, token);
});

credentials.post(`${base}altaSilenciosa`, async (c) => {
  const { docid = '', password, token } = await c.req.json<Record<string, string>>();
  const customer = c.get('state').findCustomer(docid);
  return changePassword(c, customer, customer?.email?.value ?? '', password, token);
});

credentials.post(
  `${bases.urlMicroServicesOpenapi}${MICCREDENTIAL_API}${MICROSERVICES_BRAND}/changePwdTvPrivate`,
  async (c) => {
    const { password = '' } = await c.req.json<Record<string, string>>();
    if (isWeak(password)) {
      return failure(c, 400, 138, 'Contraseña demasiado común');
    }
    const refusal = refuseUnconfirmed(c, 'modifyPasswordTv');
    if (refusal) {
      return refusal;
    }
    c.get('session').customer.televisionPassword = password;
    return c.json({});
  },
);

credentials.post(`${bases.urlMicroServicesOpenapi}${TOKEN_MANAGEMENT_API}tokens/:operation?`, async (c) => {
  const request = await c.req.json<object>();
  return c.json({ ...request, token: Buffer.from(crypto.randomUUID()).toString('base64url') });
});
