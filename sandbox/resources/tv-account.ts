/*
 * Lists and ends the viewing sessions of a television, and lists and activates its subscriptions
 * to outside platforms. Every route starts from a number and looks for televisions with it among
 * the lines of the session's customer, so an unknown number yields nothing. Viewing sessions are
 * made on first request and kept in the state, while subscriptions live on the lines. Both are
 * changed in place, which is how a later read shows the change.
 */
import { Hono } from 'hono';
import {
  RESOURCE_INVENTORY_MNG_API,
  TESSARON_PRODUCT_INVENTORY_API,
  TESSARON_PRODUCT_ORDER_API,
} from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import { addDays } from '../world/dates';

/** The sessions of a TV account, and its subscriptions to the platforms of other companies. */
export const tvAccount = new Hono<SandboxEnv>();

const televisionsOf = (c: SandboxContext, number?: string) =>
  c.get('session').customer.lines.filter((line) => line.number === number && line.kind.startsWith('tv'));

// Sessions

function sessionsOf(c: SandboxContext, number = '') {
  // Checked before anything is stored, so a number without television keeps no sessions.
  if (!televisionsOf(c, number).length) return [];
  const session = (id: string, name: string, description: string, content: string, hour: number) => ({
    '@type': 'TvSession',
    id,
    publicIdentifier: number,
    startOperatingDate: new Date(addDays(c.get('state').now(), -1).setHours(hour, 7, 9)).toISOString(),
    resourceRelationship: [{ relationshipType: 'Device', resource: { name, description } }],
    resourceCharacteristic: [{ name: 'CurrentTvContentName', value: content }],
  });
  return c
    .get('state')
    .keep(`tv sessions ${number}`, () => [
      session('9001', 'STB', 'Descodificador', 'Noticias de la mañana', 9),
      session('9002', 'TB-90417256', 'Tableta', 'El faro de Mar Chica', 15),
      session('9003', 'TV-48213377', 'Tele del salón', 'Cumbres del mundo', 22),
    ]);
}

const resource = `${bases.urlMicroServicesOpenapi}${RESOURCE_INVENTORY_MNG_API}resource`;

tvAccount.get(resource, (c) => c.json(sessionsOf(c, c.req.query('publicIdentifier'))));

tvAccount.patch(`${resource}/:id`, async (c) => {
  const { publicIdentifier, usageState } = await c.req.json<Record<string, string | undefined>>();
  const sessions = sessionsOf(c, publicIdentifier);
  const index = sessions.findIndex(({ id }) => id === c.req.param('id'));
  // The check for a negative index must come before splice, because splice(-1, 1) would end the
  // last session in the list. Any usage state but Terminated is refused too.
  if (index < 0 || usageState !== 'Terminated') return failure(c, 404, 404, 'Esa sesión no está abierta');
  return c.json({ ...sessions.splice(index, 1)[0], usageState });
});

// Tessaron

const subscriptionsOf = (c: SandboxContext, number?: string) =>
  televisionsOf(c, number).flatMap(({ subscriptions = [] }) => subscriptions);

tvAccount.get(`${bases.urlMicroServicesOpenapi}${TESSARON_PRODUCT_INVENTORY_API}product`, (c) => {
  // Takes the digits after "id=" from the party; without them no subscription matches.
  const number = /id=(\d+)/.exec(c.req.query('relatedparty') ?? '')?.[1];
  const products = subscriptionsOf(c, number).map(({ offering, status, since }) => ({
    id: `${number}-${offering.id}`,
    name: offering.name,
    status,
    startDate: since.toISOString(),
    productOffering: offering,
    characteristic: [{ name: 'category.id', value: 'VIDEO' }],
    relatedParty: [
      { id: number, name: 'MSISDN_PRINCIPAL', role: 'customer', validFor: { startDateTime: since.toISOString() } },
    ],
  }));
  // Nothing found is still an HTTP 200: the 404 stands in the body, as an object in place of the
  // list.
  return c.json(products.length ? products : { code: 404, message: 'Product not found' });
});

interface PlatformOrder {
  externalId?: string;
  relatedParty?: { id?: string }[];
  orderItem?: { action?: string; productOffering?: { id?: string } }[];
}

tvAccount.post(`${bases.urlMicroServicesOpenapi}${TESSARON_PRODUCT_ORDER_API}productOrder`, async (c) => {
  const order = await c.req.json<PlatformOrder>();
  const item = order.orderItem?.[0];
  // The order must name a subscription that the television already has; none is created here.
  const subscription = subscriptionsOf(c, order.relatedParty?.[0]?.id).find(
    ({ offering }) => offering.id === item?.productOffering?.id,
  );
  if (!subscription) return c.json({ ...order, state: 'rejected' });
  // A modify order makes the subscription active from now and links to the "alta" page. Another
  // action leaves the subscription as it was and links to "recuperar".
  const activates = item?.action === 'modify';
  if (activates) Object.assign(subscription, { status: 'active', since: c.get('state').now() });
  const value = `http://${c.req.header('host')}/sandbox/externa/plataforma/${subscription.offering.id}/${activates ? 'alta' : 'recuperar'}`;
  const product = { characteristic: [{ name: 'redirection_url', value }] };
  return c.json({ ...order, id: order.externalId, state: 'completed', orderItem: [{ ...item, product }] });
});
