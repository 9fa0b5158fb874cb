import { Hono } from 'hono';
import { INTERACTION_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxEnv } from '../http';
import { addDays, spanishDay } from '../world/dates';

/** The record of what was talked about with the customer. */
export const interactions = new Hono<SandboxEnv>();

const path = `${bases.urlMicroServices}${INTERACTION_API}interaction/:type`;
const done = { code: 0, message: 'Respuesta correcta', description: 'OK' };

interface Prompt {
  /** Day of the last invitation to switch notifications on, as 25/02/2024. */
  day?: string;
}

interactions.get(`${path}/:document`, (c) => {
  const { customer } = c.get('session');
  if (c.req.query('queryType') !== 'fomentoNotificaciones') {
    return c.json({ result: 'OK', interactions: [], error: done });
  }
  // Those with only mobile lines were asked weeks ago, everybody else never.
  const asked = customer.segments.includes('solo-movil') ? spanishDay(addDays(c.get('state').now(), -45)) : undefined;
  const { day } = c.get('state').keep<Prompt>(`prompt ${customer.id}`, () => ({ day: asked }));
  return day === undefined
    ? c.json({ result: 'OK', interactions: [], error: { code: 7, message: 'El cliente no está en la base de datos' } })
    : c.json({
        result: 'OK',
        interactions: [{ wzqModifyDate: day.replaceAll('/', '-') }],
        error: { code: 6, message: 'El cliente ya se encuentra en la base de datos' },
      });
});

interactions.post(path, async (c) => {
  const { name, wzqModifyDate } = await c.req.json<{ name?: string; wzqModifyDate?: string }>();
  if (name === 'FOMENTO_NOTIFICACIONES') {
    c.get('state').keep<Prompt>(`prompt ${c.get('session').customer.id}`, () => ({})).day = wzqModifyDate;
  }
  return c.json({ result: 'OK', interactions: [], error: done });
});
