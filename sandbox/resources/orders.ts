import { Hono } from 'hono';
import {
  GEOGRAPHIC_API,
  PRODUCT_ORDERING_API,
  PRODUCT_ORDERING_MNG_API,
} from '../../src/app/shell/http/resource-paths';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { OrderDesk, refuseOrder } from '../order-desk';
import { success } from '../world/answers';
import { deliverySites } from '../world/delivery-sites';
import { activationDeadlines, orderInProgress } from '../world/order-answers';
import { ordersOf } from '../world/orders';

export { refuseOrder };

export const orders = new Hono<SandboxEnv>();

type Texts = Partial<Record<string, string>>;

export interface OrderItemBody {
  id?: string;
  action?: string;
  type?: string;
  quantity?: string;
  appointment?: string;
  expectedCompletionDate?: string;
  productOffering?: Texts;
  product?: {
    id?: string;
    name?: string;
    href?: string;
    wzqProductType?: string;
    productCharacteristic?: { name?: string; value?: string }[];
    productRelationship?: { type?: string; id?: string; product?: Texts }[];
    relatedParty?: Texts[];
    place?: Texts[];
  };
}

/** Of a post or a put. */
export interface OrderBody {
  id?: string;
  category?: string;
  type?: string;
  state?: string;
  orderItem?: OrderItemBody[];
}

export interface PatchBody {
  '@type'?: string;
  productOfferingQualification?: { id: string; name: string }[];
}

type Query = (c: SandboxContext, phoneNumbers: string[]) => { productOrder?: object[]; error?: object };
/** Refuses by returning an answer. */
type Change = (c: SandboxContext, body: OrderBody) => Response | void;

const queries = new Map<string, Query>();
const changes: { when: (body: OrderBody) => boolean; change: Change }[] = [];

const posts = new OrderDesk<OrderBody>(({ orderItem }) => ({
  name: orderItem?.[0]?.product?.name ?? 'Cambio en tus servicios',
  // The characteristic without a name is an IMEI.
  keys: (orderItem?.[0]?.product?.productCharacteristic ?? [])
    .filter(({ name }) => !name || name.startsWith('TELEFONO'))
    .map(({ value }) => value ?? ''),
}));

const patches = new OrderDesk<PatchBody>((body, c) => ({
  name: body.productOfferingQualification?.[0]?.name ?? 'Cambio en tus servicios',
  keys: [c.req.param('number') ?? ''],
}));

export const onOrder = posts.add;
export const onOrderPatch = patches.add;

/** Says what a read of that state answers. Without it there are no orders. */
export function onOrderQuery(state: string, query: Query): void {
  queries.set(state, query);
}

export function onOrderChange(when: (body: OrderBody) => boolean, change: Change): void {
  changes.push({ when, change });
}

const path = `${bases.urlMicroServicesOpenapi}${PRODUCT_ORDERING_API}productOrder`;
const none = { error: { code: 303, message: 'No hay pedidos' } };

orders.get(path, (c) => {
  const { productOrderState = '', currentPhones } = c.req.query();
  const answer = queries.get(productOrderState)?.(c, currentPhones?.split(',') ?? []) ?? none;
  return c.json({ productOrder: null, error: success, ...answer });
});

orders.post(path, async (c) => {
  const body = await c.req.json<OrderBody>();
  const refusal = posts.refuse(c, body);
  if (refusal) return refusal;
  posts.place(c, body);
  return c.json({ productOrder: { id: ordersOf(c.get('session').customer)[0]?.id }, error: success });
});

orders.put(path, async (c) => {
  const body = await c.req.json<OrderBody>();
  const rule = changes.find(({ when }) => when(body));
  if (!rule) return refuseOrder(c, 400, 'Ese cambio no es posible');
  return rule.change(c, body) ?? c.json({ id: body.id, error: success });
});

orders.patch(`${bases.urlMicroServicesOpenapi}${PRODUCT_ORDERING_MNG_API}productOrder/:number`, async (c) => {
  const body = await c.req.json<PatchBody>();
  const refusal = patches.refuse(c, body);
  if (refusal) return refusal;
  patches.place(c, body);
  return c.json({ error: success });
});

orders.get(`${bases.urlMicroServices}${GEOGRAPHIC_API}geographicSite`, (c) => {
  const postCode = c.req.query('postCode') ?? '';
  // No carrier goes to Ceuta and Melilla.
  const isServed = /^(\d{5})?$/.test(postCode) && !/^5[12]/.test(postCode);
  return isServed ? c.json(deliverySites(postCode)) : c.json({ error: { code: 404, message: 'Sin reparto' } }, 404);
});

const listing = (productOrder: object[]) => (productOrder.length ? { productOrder } : none);

onOrderQuery('InProgress', (c) =>
  listing(
    ordersOf(c.get('session').customer)
      .filter(({ account }) => account === c.req.query('billingAccountId'))
      .map((order) => orderInProgress(order, c.get('session').customer)),
  ),
);

onOrderQuery('plazosActivacion', (c) =>
  listing(
    ordersOf(c.get('session').customer).flatMap((order) =>
      order.timeline ? [activationDeadlines(order, order.timeline)] : [],
    ),
  ),
);
