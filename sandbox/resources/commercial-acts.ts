import { Hono } from 'hono';
import { randomBytes } from 'node:crypto';
import type { CommercialActModel } from '../../src/app/domain/orders/commercial-act/commercial-act.model';
import { LANDLINE_ATTRIBUTE, MOBILE_ATTRIBUTE } from '../../src/app/domain/orders/commercial-act/cart.model';
import { MICREPOSITORYBV_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { OrderDesk, refuseOrder } from '../order-desk';
import { State } from '../state';
import { Customer } from '../world/customer';

export const commercialActs = new Hono<SandboxEnv>();

interface StoredAct {
  id: number;
  /** A new one with each answer. */
  hash: string;
  crmProcessId: string;
  body: CommercialActModel;
  isOrdered: boolean;
}

export const actsOf = (state: State, customer: Customer): StoredAct[] => state.keep(`acts ${customer.id}`, () => []);

/** The items of all groups. */
export const cartOf = (act: CommercialActModel) =>
  (act.ac_product_order?.cartItem ?? []).flatMap(({ cartItem }) => cartItem ?? []);

const desk = new OrderDesk<CommercialActModel>((act) => ({
  name: cartOf(act).find(({ action }) => action === 'New')?.product?.name ?? 'Cambio en tu contrato',
  keys: cartOf(act)
    .flatMap(({ productOffering }) => productOffering?.attributes ?? [])
    .filter(({ name }) => name === LANDLINE_ATTRIBUTE || name === MOBILE_ATTRIBUTE)
    .map(({ value }) => value),
}));

export const onCommercialAct = desk.add;

function take(c: SandboxContext, act: StoredAct, body: CommercialActModel): Response {
  const refusal = act.isOrdered ? undefined : desk.refuse(c, body);
  if (refusal) return refusal;
  if (body.status === 'Open' && !act.isOrdered) {
    desk.place(c, body, { asOne: true });
    act.isOrdered = true;
  }
  const { id, hash, crmProcessId } = Object.assign(act, { body, hash: randomBytes(16).toString('hex') });
  return c.json({ commercialAct: { ...body, id, hash, crmProcessId }, error: null });
}

const path = `${bases.urlMicroServicesOpenapi}${MICREPOSITORYBV_API}`;

commercialActs.post(`${path}createCommercialAct`, async (c) => {
  const body = await c.req.json<CommercialActModel>();
  const id = ++c.get('state').keep('act ids', () => ({ last: 7300000 })).last;
  const act = { id, hash: '', crmProcessId: `CRM${id}`, body, isOrdered: false };
  actsOf(c.get('state'), c.get('session').customer).push(act);
  return take(c, act, body);
});

commercialActs.put(`${path}updateCommercialAct/:id`, async (c) => {
  const act = actsOf(c.get('state'), c.get('session').customer).find(({ id }) => String(id) === c.req.param('id'));
  return act ? take(c, act, await c.req.json<CommercialActModel>()) : refuseOrder(c, 404, 'El acto no existe');
});
