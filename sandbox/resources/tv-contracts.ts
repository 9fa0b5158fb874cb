/*
 * Turns a commercial act for a new television into a line of the customer. It runs when the first
 * cart item has the TV subtype and the cart holds a new main pack, refuses a landline that may not
 * contract television, and otherwise adds a line with the landline's number and account.
 */
import type { CommercialActModel } from '../../src/app/domain/orders/commercial-act/commercial-act.model';
import { refuseOrder } from '../order-desk';
import { crmIdOf, findProduct } from '../world/catalogue';
import { line } from '../world/customers';
import { mayContractTv } from '../world/inventory';
import { CatalogueProduct } from '../world/product';
import { cartOf, onCommercialAct } from './commercial-acts';

type Subcategory = NonNullable<CatalogueProduct['tv']>['subcategory'];

/**
 * An id such as "1-TV9" is looked up as "TV9"; one that the catalogue lacks drops out.
 */
const orderedAs = (subcategory: Subcategory, act: CommercialActModel) =>
  cartOf(act)
    .filter(({ action }) => action === 'New')
    .flatMap(({ id = '' }) => findProduct(id.replace('1-', '')) ?? [])
    .filter(({ tv }) => tv?.subcategory === subcategory);

const feeOf = ({ price = 0, promotion }: CatalogueProduct) => promotion?.price ?? price;

/** A new television: its first basic pack becomes the plan of its line, all other packs its extras. */
onCommercialAct({
  when: (act) =>
    act.ac_product_order?.cartItem?.[0]?.wzqCartItemSubtype === 'TV' && orderedAs('Canal Principal', act).length > 0,
  refuse: (c, _act, { number }) =>
    mayContractTv(c.get('session').customer, number)
      ? undefined
      : refuseOrder(c, 409, 'La línea no puede contratar televisión'),
  apply(c, act, landline) {
    // Main packs go first, so the plan is a main pack even when the cart lists a secondary one
    // before it. Further main packs become extras.
    const [main, ...others] = [...orderedAs('Canal Principal', act), ...orderedAs('Canal Secundario', act)];
    if (!main) return;
    const plan = { id: crmIdOf(main.id), name: main.phrase, price: feeOf(main) };
    const extras = others.map((pack) => ({ offering: pack.id, name: pack.phrase, price: feeOf(pack) }));
    const kind = main.tv?.kind === 'BTV' ? 'tvBriv' : 'tv';
    const today = c.get('state').now();
    c.get('session').customer.lines.push(line(kind, landline.number, landline.account, today, plan, { extras }));
    const devices = orderedAs('Descodificador', act).map(({ phrase }) => ({ name: phrase, kind: 'DESCODIFICADOR' }));
    return { name: main.phrase, devices };
  },
});
