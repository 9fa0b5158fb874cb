import { Hono } from 'hono';
import { NOTIFICATIONS_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { createInbox } from '../world/inbox';

export const notifications = new Hono<SandboxEnv>();

const line = `${NOTIFICATIONS_API}/lines/:number`;

function inboxOf(c: SandboxContext) {
  const { customer } = c.get('session');
  return c.get('state').keep(`inbox ${customer.id}`, () => createInbox(customer, c.get('state').now()));
}

notifications.get(`${bases.urlMicroServicesOpenapi}${line}/messages/latestmessages`, (c) => {
  const messages = inboxOf(c);
  return c.json({
    numMessages: messages.length,
    numUnreadMessages: messages.filter(({ state }) => state === 1).length,
    messages,
  });
});

notifications.post(`${bases.urlMicroQmxOpenApi}${line}/messages/markasread`, (c) => {
  const message = inboxOf(c).find(({ idMessage }) => idMessage === c.req.query('idmessage'));
  if (!message) {
    return failure(c, 404, 404, 'No hay ese mensaje');
  }
  message.state = 6;
  return c.json({ numUpdates: 1 });
});

interface Channel {
  id: string;
  subscribed: boolean;
  [key: string]: unknown;
}

export const startChannels = (): { config: Channel[] } => ({
  config: [
    { id: 'AA', subscribed: true, orden: 1, monthlyFrequency: '4', weeklyFrequency: '1', shippingType: 1, parent: '' },
    {
      id: 'FAC',
      subscribed: true,
      orden: 2,
      monthlyFrequency: '1',
      weeklyFrequency: '1',
      shippingType: 2,
      parent: 'AA',
    },
  ],
});

const channelsOf = (c: SandboxContext) =>
  c.get('state').keep(`channels ${c.get('session').customer.id}`, startChannels);

notifications.get(`${bases.urlMicroServicesOpenapi}${line}/configurations`, (c) => c.json(channelsOf(c)));

notifications.post(`${bases.urlMicroServicesOpenapi}${line}/configurations`, async (c) => {
  const { config } = await c.req.json<{ config?: Channel[] }>();
  if (!Array.isArray(config)) {
    return failure(c, 400, 400, 'Falta "config"');
  }
  channelsOf(c).config = config;
  return c.json({ result: 'OK' });
});
