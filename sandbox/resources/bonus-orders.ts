import { lineByKey } from '../order-desk';
import { catalogue, crmIdOf, findProduct } from '../world/catalogue';
import { onOrder, onOrderQuery } from './orders';

// Bonuses and other extras of a line: "ALTA" adds one, "BAJA" takes it away.

onOrder({
  when: ({ type }) => type === 'BONO MOVIL' || type === 'BONO FIJO',
  apply(c, { orderItem }, line) {
    const { action, product } = orderItem?.[0] ?? {};
    const offering = `C_${product?.id}`;
    const known = findProduct(offering);
    const name = known?.phrase ?? product?.name ?? 'Bono';
    line.extras = line.extras.filter((extra) => extra.offering !== offering);
    if (action === 'BAJA') return { name: `Baja de ${name}` };
    line.extras.push({ offering, name, price: known?.price, since: c.get('state').now() });
    return { name };
  },
});

/** It is about to leave, and takes no more bonuses. */
const LEAVING_LINE = '600200204';

onOrderQuery('bonosCompatibles', (c, [number = '']) => {
  const line = number === LEAVING_LINE ? undefined : lineByKey(c.get('session').customer, number);
  const kind = line?.kind === 'mobile' ? 'móvil' : 'fijo';
  const compatible = catalogue().filter(
    // Broadband makes no calls.
    ({ contractibleFor, phrase }) =>
      contractibleFor === kind && (line?.kind !== 'broadband' || !/llamadas|^Bono/.test(phrase)),
  );
  return { productOrder: line ? compatible.map(({ id }) => ({ id: crmIdOf(id) })) : [] };
});
