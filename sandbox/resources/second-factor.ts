import { Hono } from 'hono';
import {
  QMX_TOKEN_VALIDATION_API,
  QMX_TOKEN_VALIDATION_ESIM_API,
  VRM_LOGIN_HUB_API,
} from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxEnv } from '../http';
import { Customer, isContactOf, mobileNumbers } from '../world/customer';
import { isoTime } from '../world/dates';
import { ordersOf } from '../world/orders';

/** The code by which a customer confirms a protected change. */
export const secondFactor = new Hono<SandboxEnv>();

/** An e-mail address comes first; without one the customer chooses a mobile line. */
function receivers(customer: Customer) {
  const { email } = customer;
  const numbers = mobileNumbers(customer);
  return {
    onlyTokenReceiver: email
      ? { type: 'EMAIL', clientType: 'RESIDENCIAL', value: email.value, lastModificationDate: isoTime(email.changed) }
      : null,
    multipleTokenReceivers:
      !email && numbers.length ? { type: 'MSISDN', clientType: 'RESIDENCIAL', value: numbers } : null,
  };
}

function esimContacts(customer: Customer) {
  const lines = mobileNumbers(customer);
  const isOtherMobile = (number: string) => /^[67]/.test(number) && !lines.includes(number);
  const ported = ordersOf(customer).filter(({ portability, state }) => portability && state === 'EN CURSO');
  return [
    { type: 'MSISDN', value: lines },
    { type: 'EMAIL', value: customer.email ? [customer.email.value] : [] },
    { type: 'PHONEPORTABLE', value: ported.map(({ number }) => number).filter(isOtherMobile) },
    { type: 'PHONECONTACT', value: [customer.phone?.value ?? ''].filter(isOtherMobile) },
  ].filter(({ value }) => value.length);
}

function esimReceivers(customer: Customer) {
  const filled = esimContacts(customer).map((each) => ({ ...each, clientType: 'RESIDENCIAL' }));
  return { onlyTokenReceiver: null, multipleTokenReceivers: filled.length ? filled : null };
}

secondFactor.get(`${bases.urlMicroQmxOpenApi}${QMX_TOKEN_VALIDATION_API}getTokenReceivers`, (c) =>
  c.json(receivers(c.get('session').customer)),
);

const hub = `${bases.urlMicroServicesOpenapi}${VRM_LOGIN_HUB_API}/doubleauthenticationfactors`;

secondFactor.post(hub, (c) => {
  const { id = '', operation = '' } = c.req.query();
  if (!isContactOf(c.get('session').customer, id)) {
    return failure(c, 403, 403, 'El contacto no es del cliente');
  }
  c.get('state').sendCode(id, operation);
  return c.json({ result: 'OK' });
});

const hubFailures = { wrong: 104, expired: 126, tooMany: 400 };

secondFactor.post(`${hub}/validate`, (c) => {
  const { id = '', operation = '', token = '' } = c.req.query();
  const result = c.get('state').checkCode(id, operation, token);
  if (result !== 'right') {
    return failure(c, 400, hubFailures[result], 'Clave no válida');
  }
  c.get('state').forgetCode(id, operation);
  c.get('session').confirmed.add(operation);
  return c.json({ result: 'OK' });
});

// The form of the eSIM: one code goes to several contacts at once

const esim = `${bases.urlMicroQmxOpenApi}${QMX_TOKEN_VALIDATION_ESIM_API}`;
const esimOperation = 'activate-new-esim';

secondFactor.get(`${esim}tokenReceivers`, (c) => c.json(esimReceivers(c.get('session').customer)));

secondFactor.post(`${esim}sendToken`, async (c) => {
  const { customer } = c.get('session');
  const { msisdns = [], email } = await c.req.json<{ msisdns?: string[]; email?: string | null }>();
  const known = esimContacts(customer).flatMap(({ value }) => value);
  const wanted = [...msisdns, email ?? ''].filter((receiver) => known.includes(receiver));
  if (!wanted.length) {
    return failure(c, 403, 403, 'Ningún contacto es del cliente');
  }
  c.get('state').sendCode(customer.id, esimOperation, wanted);
  return c.json({ result: 'OK' });
});

const esimFailures = { wrong: 101, expired: 102, tooMany: 103 };

secondFactor.post(`${esim}validateToken`, async (c) => {
  const { customer, confirmed } = c.get('session');
  const { token = '' } = await c.req.json<{ token?: string }>();
  const result = c.get('state').checkCode(customer.id, esimOperation, token);
  if (result !== 'right') {
    return failure(c, 400, esimFailures[result], 'Clave no válida');
  }
  c.get('state').forgetCode(customer.id, esimOperation);
  confirmed.add(esimOperation);
  return c.json({ result: 'OK' });
});
