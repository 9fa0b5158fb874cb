import { Hono } from 'hono';
import { ACTIVATION_CONFIGURATION_API, TEST_MANAGEMENT_API } from '../../src/app/shell/http/resource-paths';
import { hosts } from '../../src/environments/hosts';
import { askRouter, createRouter, HomeRouter } from '../../src/phone-simulator/router/home-router';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { success } from '../world/answers';
import { Line } from '../world/customer';
import { drunolTest, legacyTest } from '../world/router-tests';
import { onInteractionQuery } from './interactions';
import { onDrunolTest } from './service-tests';

/** One router for each fixed line, with two faces: the backend's, and the one that the phone sees at home. */
export const routers = new Hono<SandboxEnv>();

type Characteristics = { name: string; value?: string }[];

const valuesOf = (list: Characteristics = []) => Object.fromEntries(list.map(({ name, value = '' }) => [name, value]));

const fixedLines = (c: SandboxContext) =>
  c.get('session')?.customer.lines.filter(({ kind }) => kind === 'landline' || kind === 'broadband') ?? [];

const findLine = (c: SandboxContext, number?: string) => fixedLines(c).find((line) => line.number === number);

const routerOf = (c: SandboxContext, { number, router }: Line): HomeRouter =>
  c.get('state').keep(`router ${number}`, () => createRouter(router?.model, router?.firmware));

const noSuchLine = (c: SandboxContext) => failure(c, 404, 404, 'El cliente no tiene un router en esa línea');

routers.post(`${hosts.mockServer}router/:action`, async (c) => {
  const [line] = fixedLines(c);
  return c.json(line ? askRouter(routerOf(c, line), c.req.param('action') ?? '', await c.req.json()) : { code: 503 });
});

routers.post(`${bases.urlMicroServices}${TEST_MANAGEMENT_API}serviceTest/WZQ`, async (c) => {
  const body = await c.req.json<{
    relatedServiceTestSpecification?: { id?: string };
    serviceTestCharacteristic?: Characteristics;
  }>();
  const line = findLine(c, valuesOf(body.serviceTestCharacteristic)['MSISDN']);
  if (!line) return noSuchLine(c);
  const testMeasure = legacyTest(body.relatedServiceTestSpecification?.id ?? '', line, routerOf(c, line));
  return c.json({ serviceTest: { testMeasure } });
});

for (const testId of ['101', '107', '1050'])
  onDrunolTest(testId, (c, line) => ({ characteristic: drunolTest(testId, line, routerOf(c, line)) }));

/** Tells whether the router took the change. */
function applyRecord(router: HomeRouter, values: Record<string, string>): boolean {
  const { ACCION_RED: action, INDICE: index, SSID: ssid, PASSWORD: password, ENABLE: enable } = values;
  const addresses = values['MACLIST']?.split('#').filter(Boolean);
  const network = router.networks.find((each) => String(each.index) === index);
  if (action === 'REBOOT') router.isLoggedIn = false;
  else if (network && action === 'RENAMESSID' && ssid) network.ssid = ssid;
  else if (network && action === 'SETPASSWORD' && password) network.password = password;
  else if (network && action === 'SETSSID') network.isOn = enable === '1';
  else if (network && action === 'MACFILTER' && addresses) network.blocked = addresses;
  else return false;
  return true;
}

routers.put(`${bases.urlMicroServices}${ACTIVATION_CONFIGURATION_API}/resource/12`, async (c) => {
  const values = valuesOf((await c.req.json<{ resourceCharacteristic?: Characteristics }>()).resourceCharacteristic);
  const line = findLine(c, values['TELEFONO']);
  if (!line) return noSuchLine(c);
  const isReached = line.router?.trouble !== 'cut' && line.router?.trouble !== 'silent';
  const isDone = isReached && applyRecord(routerOf(c, line), values);
  return c.json({
    error: isDone ? success : { code: 5, message: 'El router no lo ha aceptado' },
  });
});

onInteractionQuery('MASSIVE_INCIDENCE', (c, number) => {
  const kind = findLine(c, number)?.router?.incidence;
  return { interactions: kind ? [{ id: `AVG-${number}`, status: '0', wzqTipoInteraccion: kind }] : [] };
});
