import { CaCartItemModel, CaNameValueModel, createCartItem } from '@app/domain/orders/commercial-act/cart.model';
import { RateIds } from './rate-ids';

export const CONVERGENT_ATTRIBUTE = 'Componente Convergente';

interface OrderedRate {
  /** The id of its group in the cart. */
  group: string;
  ids: RateIds;
  names: { promo: string; tarifa: string; paquete: string };
  /** "10" changes the tariff, "12" the speed. */
  relationship: string;
  attributes: CaNameValueModel[];
  /** The promotion of the pack's landline, for a mobile that hangs on it. */
  packPromo?: string;
}

/** A line's new rate is ordered as a promotion, with a tariff and a package that rely on it. */
export function cartItemsOf({
  group,
  ids,
  names,
  relationship,
  attributes,
  packPromo,
}: OrderedRate): CaCartItemModel[] {
  const promotion = `${group}-${ids.idPromo}`;
  const part = (category: 'tarifa' | 'paquete', id: string) =>
    createCartItem({
      id: `${group}-${id}`,
      action: 'New',
      productName: names[category],
      category,
      reliesOn: promotion,
    });
  return [
    createCartItem({
      id: promotion,
      action: 'New',
      productName: names.promo,
      category: 'promo',
      isBundle: true,
      relationship,
      attributes,
      reliesOn: `${group}-${packPromo ?? ids.idPromo}`,
    }),
    part('tarifa', ids.idTarifa),
    part('paquete', ids.idPaquete),
  ];
}
