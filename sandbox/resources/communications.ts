import { Hono } from 'hono';
import { COMMUNICATION } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { spanishDay } from '../world/dates';
import { billsOf } from './invoices';

interface Notification {
  idNotification?: string;
  emailTo?: string;
  emailRelayParameters?: { name?: string; value?: string }[];
}

type Template = (c: SandboxContext, asked: Notification) => { to?: string; text?: string };

const invoice: Template = (c, { emailRelayParameters = [] }) => {
  const { customer } = c.get('session');
  const billId = emailRelayParameters.find(({ name }) => name === 'bill')?.value;
  const bill = customer.accounts
    .flatMap(({ id }) => billsOf(c.get('state'), customer, id))
    .find(({ id }) => id === billId);
  return { to: customer.email?.value, text: bill && `Aquí tienes tu factura ${bill.id}, del ${spanishDay(bill.end)}.` };
};

const invitation: Template = (c, { emailTo }) => {
  const { company, firstName } = c.get('session').customer;
  return { to: emailTo, text: `${company ?? firstName} te invita a venirte a Brivona con el Plan Amigo.` };
};

const templates: Record<string, Template | undefined> = { J1003600: invoice, J1008502: invitation };

export const communications = new Hono<SandboxEnv>();

communications.post(`${bases.urlMicroServices}${COMMUNICATION}communications/sendNotifications`, async (c) => {
  const asked = await c.req.json<Notification>();
  const { to, text } = templates[asked.idNotification ?? '']?.(c, asked) ?? {};
  if (!to || !text) return failure(c, 400, 400, 'Faltan datos para escribir el correo');
  c.get('state').send(to, text);
  return c.json({ error: { code: 0 } });
});
