/*
 * Adds a channel to a television through a service operation or an order patch, and marks channels
 * or a whole television as leaving through a commercial act. Both ways of adding share one lookup,
 * which decides whether the channel can go to that television, and one function that records it.
 * Cancelling sets flags and removes nothing here, and a television marked as leaving takes no more
 * channels.
 */
import type { CommercialActModel } from '../../src/app/domain/orders/commercial-act/commercial-act.model';
import { SandboxContext } from '../http';
import { refuseOrder } from '../order-desk';
import { findProduct } from '../world/catalogue';
import { Line } from '../world/customer';
import { componentIdsOf } from '../world/inventory';
import { placeOrder } from '../world/orders';
import { CatalogueProduct } from '../world/product';
import { offeredFor, stateOf, tvOf } from '../world/tv-channels';
import { cartOf, onCommercialAct } from './commercial-acts';
import { onOrderPatch, PatchBody } from './orders';
import { onServiceOperation, refuseService } from './single-service';

// Adding one channel to a television, by either of the two roads, and cancelling channels.

const SOLD_OUT = 'C_5216';
const NOT_POSSIBLE = 'Ese canal no se puede añadir';

/** The channel and the television that it would go to, if it can. */
function findAddition(c: SandboxContext, number: string, id = '') {
  // A channel that the television already has gives undefined too, so a repeated order is refused
  // instead of adding a second extra.
  const product = findProduct(id);
  const kind = product && offeredFor(product);
  const tv = kind && tvOf(c.get('session').customer, number, kind);
  if (!product || !tv || tv.isTvLeaving || product.id === SOLD_OUT) return undefined;
  return componentIdsOf(tv).includes(product.id) ? undefined : { product, kind, tv };
}

function add(c: SandboxContext, tv: Line, { id, phrase, price, promotion }: CatalogueProduct): void {
  // A promotional price of 0 is kept, since ?? passes over null and undefined alone.
  tv.extras.push({ offering: id, name: phrase, price: promotion?.price ?? price, since: c.get('state').now() });
  stateOf(tv, id).isJoining = true;
}

onServiceOperation('MODIFICACION', (c, { number, name, values }) => {
  const addition = findAddition(c, number, values['PAlistToAdd']);
  // Without an addition the kind is undefined, so one comparison refuses both that case and a
  // channel meant for the other kind of television.
  if (addition?.kind !== name) return refuseService(c, 409, NOT_POSSIBLE);
  add(c, addition.tv, addition.product);
  placeOrder(c.get('session').customer, c.get('state').now(), { name: addition.product.phrase, line: addition.tv });
  return undefined;
});

const patchedIn = (c: SandboxContext, body: PatchBody, { number }: Line) =>
  findAddition(c, number, body.productOfferingQualification?.[0]?.id);

onOrderPatch({
  when: (body) => body['@type'] === 'updateOTT',
  refuse: (c, body, landline) => (patchedIn(c, body, landline) ? undefined : refuseOrder(c, 409, NOT_POSSIBLE)),
  apply(c, body, landline) {
    const addition = patchedIn(c, body, landline);
    if (addition) add(c, addition.tv, addition.product);
  },
});

/**
 * Cart ids become catalogue ids: "1-1234" gives "C_1234".
 */
const deletedBy = (act: CommercialActModel) =>
  cartOf(act)
    .filter(({ action }) => action === 'Delete')
    .map(({ id = '', product }) => ({
      id: id.replace('1-', 'C_'),
      name: product?.name,
      type: product?.productRelationship?.[0]?.type ?? '',
    }));

onCommercialAct({
  when: (act) => act.ac_product_order?.cartItem?.[0]?.wzqCartItemSubtype === 'TV' && deletedBy(act).length > 0,
  apply(c, act, { number }) {
    const deleted = deletedBy(act);
    const tv = tvOf(
      c.get('session').customer,
      number,
      deleted.some(({ type }) => type.endsWith('BTV')) ? 'BTV' : 'QTV',
    );
    if (!tv) return;
    // A type that starts with Servicio means the television itself; anything else is one channel.
    for (const { id, type } of deleted) {
      if (type.startsWith('Servicio')) tv.isTvLeaving = true;
      else stateOf(tv, id).isLeaving = true;
    }
    return { name: `Baja de ${deleted[0]?.name}` };
  },
});
