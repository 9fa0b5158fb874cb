import { Hono } from 'hono';
import { ACTIVATION_CONFIGURATION_API, PLAN_DETAIL_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, refuseUnconfirmed, SandboxEnv } from '../http';
import { planSheet } from '../world/catalogue';
import { phoneType } from '../world/customer-view';

export const lineServices = new Hono<SandboxEnv>();

const path = `${bases.urlMicroServices}${ACTIVATION_CONFIGURATION_API}/multipleServices`;

lineServices.get(`${path}/:number`, (c) => {
  const number = c.req.param('number') ?? '';
  const line = c.get('session').customer.lines.find((each) => each.number === number);
  if (!line) {
    return failure(c, 404, 404, 'Esa línea no es del cliente');
  }
  const services = Object.entries(line.services)
    .filter(([name]) => c.req.query('queryType') !== 'ACUMULA_DATOS' || name === 'ACUMULA_DATOS')
    .map(([name, state]) => ({ id: name, name, state, type: phoneType(number) }));
  return c.json({ error: { code: 0, message: 'Respuesta correcta' }, services });
});

interface ServiceChange {
  name?: string;
  state?: string;
  relatedPublicKey?: { id?: string };
  /** A list in a list. */
  servicesCharacteristics?: { name: string; value: string }[][];
}

lineServices.post(path, async (c) => {
  const { name, state, relatedPublicKey, servicesCharacteristics } = await c.req.json<ServiceChange>();
  const line = c.get('session').customer.lines.find(({ number }) => number === relatedPublicKey?.id);
  if (!line) {
    return failure(c, 404, 404, 'Esa línea no es del cliente');
  }
  const changes = [...(name ? [{ name, value: state ?? '' }] : []), ...(servicesCharacteristics ?? []).flat()];
  const refusal =
    changes.some((change) => change.name.startsWith('desvio_')) && refuseUnconfirmed(c, 'modifyCall-forwarding');
  if (refusal) {
    return refusal;
  }
  for (const change of changes) {
    if (change.value === 'Baja' || change.value === 'NotBlocked') {
      delete line.services[change.name];
    } else {
      line.services[change.name] = change.value;
    }
  }
  const details = changes.map((change) => ({ code: 0, description: `${change.name}: ${change.value}` }));
  return c.json({ error: { code: 0, message: 'Respuesta correcta', details }, services: [] });
});

lineServices.get(`${bases.urlMicroServices}${PLAN_DETAIL_API}/:code`, (c) => {
  const sheet = planSheet(c.req.param('code') ?? '');
  return sheet ? c.json(sheet) : failure(c, 404, 404, 'No hay ficha de ese producto');
});
