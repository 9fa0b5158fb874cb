/*
 * Reads and changes the services of a line, such as call forwarding and voicemail, and serves plan
 * sheets. A service that is on is an entry in the line's `services`, and switching it off deletes
 * the entry, so the list shows a change at once. Forwarding also needs a confirmation, which
 * covers a quick series of changes.
 */
import { Hono } from 'hono';
import { ACTIVATION_CONFIGURATION_API, PLAN_DETAIL_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, refuseUnconfirmed, SandboxContext, SandboxEnv } from '../http';
import { success } from '../world/answers';
import { planSheet } from '../world/catalogue';
import { Line } from '../world/customer';
import { phoneType } from '../world/customer-view';

export const lineServices = new Hono<SandboxEnv>();

const path = `${bases.urlMicroServices}${ACTIVATION_CONFIGURATION_API}/multipleServices`;

/**
 * Only ACUMULA_DATOS narrows the list; any other query type, or none, gives all the services.
 */
export function servicesAnswer(line: Line, queryType?: string) {
  const services = Object.entries(line.services)
    .filter(([name]) => queryType !== 'ACUMULA_DATOS' || name === 'ACUMULA_DATOS')
    .map(([name, state]) => ({ id: name, name, state, type: phoneType(line.number) }));
  return { error: success, services };
}

lineServices.get(`${path}/:number`, (c) => {
  const number = c.req.param('number') ?? '';
  const line = c.get('session').customer.lines.find((each) => each.number === number);
  if (!line) {
    return failure(c, 404, 404, 'Esa línea no es del cliente');
  }
  return c.json(servicesAnswer(line, c.req.query('queryType')));
});

/** How long after a confirmed change of forwarding the next one of its batch needs no code of its own. */
const BATCH_PAUSE = 3000;

function refuseForwarding(c: SandboxContext) {
  const state = c.get('state');
  // The batch belongs to the session, and `until: 0` makes its first change need a confirmation.
  const batch = state.keep(`forwarding batch ${c.get('session').id}`, () => ({ until: 0 }));
  const refusal = state.now().getTime() < batch.until ? undefined : refuseUnconfirmed(c, 'modifyCall-forwarding');
  // Each accepted change moves the limit on. Confirmed at 0 ms, the batch runs to 3000; a change
  // at 2000 extends it to 5000, and one at 5000 needs a code again. A refusal extends nothing.
  if (!refusal) batch.until = state.now().getTime() + BATCH_PAUSE;
  return refusal;
}

function switchService({ services }: Line, name: string, state: string): void {
  if (state === 'Baja' || state === 'NotBlocked') {
    delete services[name];
    // Level 2 does not outlast level 1.
    if (name === 'DESBLOQUEO_PREMIUM_NIVEL_1') delete services['DESBLOQUEO_PREMIUM_NIVEL_2'];
    return;
  }
  // The calls of one case go either to another number or to the voicemail.
  const [, callCase] = /^(?:desvio|buzon)_(.+)/.exec(name) ?? [];
  // Both targets are cleared before the new one is set, so switching on a `buzon_` service removes
  // the `desvio_` one of the same case.
  if (callCase) ['desvio', 'buzon'].forEach((target) => delete services[`${target}_${callCase}`]);
  services[name] = state;
}

interface ServiceChange {
  /** The services of a landline have no name. */
  id?: string;
  name?: string;
  state?: string;
  relatedPublicKey?: { id?: string };
}

lineServices.post(path, async (c) => {
  // Without a name the id takes its place, so a landline's service is stored under its id.
  const { id = '', name = id, state = '', relatedPublicKey } = await c.req.json<ServiceChange>();
  const line = c.get('session').customer.lines.find(({ number }) => number === relatedPublicKey?.id);
  if (!line) {
    return failure(c, 404, 404, 'Esa línea no es del cliente');
  }
  // Gives false for other services, which need no confirmation. Switching a forwarding off needs
  // one too.
  const refusal = name.startsWith('desvio_') && refuseForwarding(c);
  if (refusal) {
    return refusal;
  }
  // The line is left unchanged, and the refusal travels as code 12 in an ordinary answer.
  if (name === line.refusedService) {
    return c.json({ error: { code: 12, message: 'La red no admite el cambio' }, services: [] });
  }
  switchService(line, name, state);
  const details = [{ code: 0, description: `${name}: ${state}` }];
  return c.json({ error: { ...success, details }, services: [] });
});

lineServices.get(`${bases.urlMicroServices}${PLAN_DETAIL_API}/:code`, (c) => {
  const sheet = planSheet(c.req.param('code') ?? '');
  return sheet ? c.json(sheet) : failure(c, 404, 404, 'No hay ficha de ese producto');
});
