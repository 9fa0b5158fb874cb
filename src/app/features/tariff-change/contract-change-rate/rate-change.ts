import {
  CaCartItemGroupModel,
  LANDLINE_ATTRIBUTE,
  MOBILE_ATTRIBUTE,
} from '@app/domain/orders/commercial-act/cart.model';
import { ProductOfferingRateCategory, RatesQuery } from '@app/domain/products/rates/product-offering-rates.provider';
import { RateChoice } from '../change-rate-refactor/destination-rate.model';
import { NewPlan, PlanLine } from '../rates/new-plan.model';
import { CONVERGENT_ATTRIBUTE, cartItemsOf } from '../rates/rate-cart';
import { RateIds, idsOf, promotionOf } from '../rates/rate-ids';

const { LINEA_PACK, CAMBIO_CAUDAL, RESTO_LINEAS_MOVILES } = ProductOfferingRateCategory;

export const landlineIdsOf = ({ destination }: RateChoice): RateIds => idsOf(destination.landlineProductSpecification);

export const mobileIdsOf = ({ category, destination }: RateChoice): RateIds =>
  idsOf(
    category === LINEA_PACK ? destination.mobileProductSpecification : destination.aditionalMobileProductSpecification,
  );

/** The present lines, with the chosen rate in place of the one that changes. */
export function newPlanOf({ category, lines, destination }: RateChoice, unlimitedCalls: string): NewPlan {
  const { capacity, data, calls, price, additionalLinesChangeRateModel } = destination;
  const landline = lines.find(({ kind }) => kind === 'landline');
  const mobiles = lines.filter(({ kind }) => kind === 'mobile');
  const [, landlineCalls = ''] = landline?.values ?? [];
  const changed = (kind: PlanLine['kind'], ...values: string[]): PlanLine => ({
    kind,
    values: values.filter(Boolean),
    isChanging: true,
  });
  return {
    lines:
      category === CAMBIO_CAUDAL
        ? [changed('landline', capacity, landlineCalls), ...mobiles]
        : [...(landline ? [landline] : []), changed('mobile', data || capacity, calls || unlimitedCalls)],
    price,
    raisedLines: additionalLinesChangeRateModel,
  };
}

/** How to ask what the change would bring with it. */
export function consequencesQueryOf(choice: RateChoice): Omit<RatesQuery, 'individualPublicId'> {
  const { landlineNumber } = choice.destination;
  const landlineIds = landlineIdsOf(choice);
  const question = { landlineNumber, commercialAction: 'infoCambioTarifa' } as const;
  if (choice.category === CAMBIO_CAUDAL) {
    const ids = { ...landlineIds, idTarifaConver: landlineIds.idTarifaConver || '0' };
    return { ...question, category: 'CAUDAL_FTTH', promotion: promotionOf(ids, landlineNumber) };
  }
  const msisdn = choice.phoneNumber;
  const mobile = promotionOf(mobileIdsOf(choice), msisdn);
  return choice.category === LINEA_PACK
    ? { ...question, msisdn, category: 'PAT', promotion: `${promotionOf(landlineIds, landlineNumber)},${mobile}` }
    : { ...question, msisdn, category: 'MOVIL', promotion: mobile };
}

export function cartOf(choice: RateChoice): CaCartItemGroupModel[] {
  const { category, phoneNumber, destination } = choice;
  const isSpeed = category === CAMBIO_CAUDAL;
  const landlineIds = landlineIdsOf(choice);
  const { idTarifaConver } = isSpeed ? landlineIds : mobileIdsOf(choice);
  // The CRM files the mobile's items under the landline's name too.
  const name = destination.landlineProductSpecification.wzqGroupName;
  const itemsOf = (ids: RateIds, attribute: string, number: string) =>
    cartItemsOf({
      group: '1',
      ids,
      names: { promo: name, tarifa: name, paquete: name },
      relationship: isSpeed ? '12' : '10',
      attributes: [
        { name: attribute, value: number },
        ...(idTarifaConver ? [{ name: CONVERGENT_ATTRIBUTE, value: idTarifaConver }] : []),
      ],
      packPromo: category === LINEA_PACK ? landlineIds.idPromo : undefined,
    });
  const cartItem = [
    ...(category === RESTO_LINEAS_MOVILES ? [] : itemsOf(landlineIds, LANDLINE_ATTRIBUTE, destination.landlineNumber)),
    ...(isSpeed ? [] : itemsOf(mobileIdsOf(choice), MOBILE_ATTRIBUTE, phoneNumber)),
  ];
  return [{ id: '1', wzqCartItemType: 'Cambio', wzqCartItemSubtype: isSpeed ? 'Velocidad' : 'Tarifa', cartItem }];
}
