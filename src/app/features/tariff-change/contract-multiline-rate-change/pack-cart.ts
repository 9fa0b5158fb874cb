import {
  CaCartItemGroupModel,
  CaCartItemModel,
  LANDLINE_ATTRIBUTE,
  MOBILE_ATTRIBUTE,
} from '@app/domain/orders/commercial-act/cart.model';
import { MultilineRateLineModel, MultilineRateTransportModel } from '../multiline-rate-change/multiline-rate.model';
import { CONVERGENT_ATTRIBUTE, cartItemsOf } from '../rates/rate-cart';

const groupOf = (id: string, cartItem: CaCartItemModel[]): CaCartItemGroupModel => ({
  id,
  wzqCartItemType: 'Cambio',
  wzqCartItemSubtype: 'Tarifa Multilinea',
  cartItem,
});

/** The landline and the first mobile are one group, and share the mobile's component; the second mobile is another. */
export function packCartOf({ landLine, firstLine, secondLine }: MultilineRateTransportModel): CaCartItemGroupModel[] {
  const itemsOf = (group: string, line: MultilineRateLineModel) =>
    cartItemsOf({
      group,
      ids: line,
      names: { promo: line.descPromo, tarifa: line.descTarifa, paquete: line.descPaquete },
      relationship: '10',
      attributes: [
        { name: CONVERGENT_ATTRIBUTE, value: (line === landLine ? firstLine : line).idTarifaConver },
        { name: line === landLine ? LANDLINE_ATTRIBUTE : MOBILE_ATTRIBUTE, value: line.telephone },
      ],
      packPromo: line === firstLine ? landLine.idPromo : undefined,
    });
  return [
    groupOf('1', [...itemsOf('1', landLine), ...itemsOf('1', firstLine)]),
    groupOf('2', itemsOf('2', secondLine)),
  ];
}
