import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ACTIVATION_CONFIGURATION_API, AGREEMENT_API, TROUBLE_TICKET_API } from '../src/app/shell/http/resource-paths';
import { baseEnvironment } from '../src/environments/environment.base';
import { bases } from './http';
import { State } from './state';
import { open } from './test-browser';
import { periodEnd, periodStart } from './world/billing-cycle';
import { line, plans } from './world/customers';
import { isoDay, spanishDay } from './world/dates';

const view = `${bases.urlMicroServices}vistaCliente/v1/customerView/residential`;

void test('the session decides whose data is answered, and without one nothing private is', async () => {
  const { send, signIn } = open();
  assert.deepEqual((await send('GET', `${view}/12345678Z`)).body.status.code, '9999');
  await signIn('01234567L');
  assert.equal((await send('GET', `${view}/12345678Z`)).body.customer.individual.id, '01234567-L');
});

void test('a protected change passes once for each code, and the next read shows it', async () => {
  const { state, send, signIn } = open();
  await signIn('12345678Z');
  const change = (eMailAddress: string) =>
    send('PUT', `${bases.urlMicroServices}gestionCliente/v1/brivona/customer?id=1`, {
      customer: { name: 'EMAIL_CONTACT', emailContact: [{ eMailAddress }] },
    });
  const hub = `${bases.urlMicroServicesOpenapi}segundoFactor/v1/doubleauthenticationfactors`;
  const query = 'brand=brivona&id=lucia.ferrer@correo.test&operation=modifyPersonalData-email';

  assert.equal((await change('nuevo@correo.test')).body.error.code, 501);
  await send('POST', `${hub}?${query}`);
  assert.equal((await send('POST', `${hub}/validate?${query}&token=x`)).body.code, 104);
  assert.equal((await change('nuevo@correo.test')).body.error.code, 501);
  await send('POST', `${hub}/validate?${query}&token=${state.outbox[0]?.code}`);
  assert.equal((await change('nuevo@correo.test')).status, 200);
  assert.equal((await send('GET', `${view}/1`)).body.customer.emailContact[0].eMailAddress, 'nuevo@correo.test');
  assert.equal((await change('otro@correo.test')).body.error.code, 501);
});

void test('a recovered password is the one that signs in, and ends the sessions of others', async () => {
  const { state, send, signIn } = open();
  const credentials = `${bases.urlMicroServicesPublic}credenciales/v1/`;
  assert.equal((await signIn('44444444A', '12345678')).body.error.code, 138);
  const customer = state.findCustomer('44444444A')!;
  const stolen = state.signIn(customer);
  await send('GET', `${credentials}brivona/tokenManager?msisdn=600900901&doc=44444444A`);
  const token = state.outbox[0]?.code;
  assert.equal((await send('GET', `${credentials}/tokenValidate?msisdn=600900901&token=${token}`)).body.code, 5);
  const password = 'Mejor2026';
  await send('POST', `${credentials}brivona/changePWD`, { publickey: '600900901', password, token });
  assert.equal(state.sessions.has(stolen.id), false);
  assert.equal((await signIn('44444444A', password)).status, 200);
  assert.equal((await signIn('44444444A', '12345678')).body.error.code, 108);

  await send('GET', `${credentials}brivona/tokenManager?msisdn=600900901&doc=44444444A`);
  const again = { publickey: '600900901', password: 'Otra2026', token: state.outbox[0]?.code };
  await send('POST', `${credentials}brivona/changePWD`, again);
  assert.equal((await send('GET', `${view}/1`)).status, 200);
});

void test('a switch fails its path as often as it says', async () => {
  const { send, signIn } = open();
  await signIn('12345678Z');
  await send('POST', '/sandbox/switches', { path: 'customerView', expire: 'identity', status: 200, times: 1 });
  const first = await send('GET', `${view}/1`);
  assert.deepEqual([first.status, first.body.message], [200, 'Identity failed!']);
  assert.equal((await send('GET', `${view}/1`)).body.error.code, 200);
});

void test('on any day the current period holds many calls and every kind of spending, and counters agree with it', async () => {
  for (const day of ['2026-01-31', '2026-03-01', '2026-03-08', '2026-10-25', '2028-02-29']) {
    const now = new Date(`${day}T12:00:00`);
    const { state, send, signIn } = open(new State(() => now));
    await signIn('01234567L');
    const start = periodStart(state.findCustomer('01234567L')!.accounts[0]!.cycle, now);
    const usage = `${bases.urlMicroServices}detalleConsumo/v1/mobile/600200202`;
    const period = `startDate=${isoDay(start)}&endDate=${isoDay(periodEnd(start))}`;
    const { voice, data } = (await send('GET', `${usage}?${period}`)).body;
    assert.ok(voice.length > 62, day);
    const marks = [...voice, ...data]
      .filter(({ cost }) => cost > 0)
      .map(({ type, trafficType }) => `${type} ${trafficType}`);
    for (const mark of ['BONO', 'ROAMING', 'POR EL MUNDO', 'DATODIA', 'DATOSEM', 'MUNDO', 'VOZDIA', 'VOZSEM']) {
      assert.ok(
        marks.some((each) => each.includes(mark)),
        `${day} ${mark}`,
      );
    }
    const report = await send('GET', `${bases.urlMicroServices}saldoBonos/v1/usageReport/WZQ?publicKey=600200202`);
    const minutes = voice
      .filter(({ cost }: { cost: number }) => cost === 0)
      .reduce((sum: number, { duration }: { duration: number }) => sum + duration / 60, 0);
    assert.ok(
      Math.abs(report.body.usageReports[0].buckets[1].bucketBalances[0].usedValue - Math.min(minutes, 600)) < 0.01,
    );
  }
});

void test('a posted ticket shows among those of its line', async () => {
  const { send, signIn } = open();
  await signIn('12345678Z');
  const address = bases.urlMicroServicesOpenapi + TROUBLE_TICKET_API;
  const relatedEntity = [{ characteristic: [{ name: 'MSISDN', value: '600100101' }] }];
  const { body } = await send('POST', address, { '@type': 'technicalIssue', relatedEntity });
  const read = await send('GET', `${address}?type=technicalIssue&relatedEntity.characteristic.value=600100101`);
  assert.deepEqual(read.body.at(-1), body);
});

void test('a consent that was withdrawn is the latest review, one for WhatsApp is none', async () => {
  const { state, send, signIn } = open();
  await signIn('12345678Z');
  const address = `${bases.urlMicroServicesOpenapi}${AGREEMENT_API}brivona`;
  const { id } = (await send('GET', `${view}/1`)).body.customer;
  const change = (name: string, more?: object) =>
    send('PUT', `${address}/modifyConsent`, { csn: '12345678Z', consents: [{ name, value: 'false' }], ...more });
  const readDate = async () =>
    (await send('GET', `${address}/agreementConsent/NIF/12345678Z?${id}`)).body.Agreement[0].completionDate;

  const before = await readDate();
  await change('19', { segment: 'WHATSAPP' });
  assert.equal(await readDate(), before);
  await change('12');
  assert.equal(await readDate(), spanishDay(state.now()));
});

void test('a new customer is none any more once there is a line, whatever segments the app still names', async () => {
  const { state, send, signIn } = open();
  await signIn('22222222J');
  const showsBills = async () => {
    const { body } = await send('GET', `${bases.urlCms}myInvoices.json?profile=Movil&segments=ruRavorav_nuevo`);
    return JSON.stringify(body).includes('"invoiceAmount"');
  };
  assert.equal(await showsBills(), false);
  const customer = state.findCustomer('22222222J')!;
  customer.lines.push(line('mobile', '600700701', customer.accounts[0]!.id, state.now(), plans.mobile20));
  assert.equal(await showsBills(), true);
});

void test('a TV device is unlinked once, a PIN stays out of the log, and eSIM data needs a code', async () => {
  const state = new State();
  const { send, signIn } = open(state);
  await signIn('12345678Z');
  const address = `${bases.urlMicroServices}${ACTIVATION_CONFIGURATION_API}/service`;
  const operate = async (id: string, name: string, value: string) => {
    const request = { relatedPublicKey: { id: '910100100' }, serviceSpecification: { id } };
    return (await send('POST', address, { ...request, serviceCharacteristic: [{ name, value }] })).body.error.code;
  };
  const devices = await send('GET', `${address}/910100100?queryType=LISTADISP`);
  const { value } = devices.body.services[0].serviceCharacteristic[0];
  assert.equal(await operate('ELIMINARDISP', 'serialNumber', value), 0);
  assert.notEqual(await operate('ELIMINARDISP', 'serialNumber', value), 0);

  await operate('CAMBIOPIN', 'pin', 'secreto');
  await operate('UPDATEPARENTALPIN', 'parentalPIN', 'secreto');
  assert.doesNotMatch(JSON.stringify(state.log), /secreto/);
  assert.equal((await send('GET', `${address}/600100101?queryType=infoDatosSim&iccid=1`)).body.error.code, 501);
});

void test('the mock server hands out the stored samples, but the services of a line from the world', async () => {
  const { send } = open();
  const sample = (name: string) => send('GET', `${baseEnvironment.urlMocks}${name}.json`);
  assert.equal((await sample('lineServicesPost')).body.service.id, '1253');
  assert.equal((await sample('lineServicesGet')).body.services[0].name, 'LLAMADA_ESPERA');
});
