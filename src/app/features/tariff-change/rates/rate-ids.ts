import { ProductSpecificationRateModel } from '@app/domain/products/rates/product-offering-rate.model';

/** Which line of a rate a specification is about. */
export enum LineRole {
  LANDLINE = 'fijoLineaPackCambioCaudal',
  FIRST_LINE = 'movilLineaPack',
  SECOND_LINE = 'segundoMovilLineaPack',
  ADDITIONAL_LINE = 'movilRestoLineas',
}

/** What the CRM calls the rate of one line. */
export interface RateIds {
  readonly idPromo: string;
  readonly idTarifa: string;
  readonly idPaquete: string;
  /** With "C_" before it, the catalogue's component. */
  readonly idTarifaConver: string;
}

export function idsOf({ productSpecCharacteristics }: ProductSpecificationRateModel): RateIds {
  const idOf = (name: string) => productSpecCharacteristics.getProductSpechCaracteristicsByName(name).wzqId;
  return {
    idPromo: idOf('idPromocion'),
    idTarifa: idOf('idTarifa'),
    idPaquete: idOf('idPaquete'),
    idTarifaConver: idOf('idTarifaConvergente'),
  };
}

/** A line with its new rate, as the question about the consequences of a change names it. */
export const promotionOf = (ids: RateIds, phoneNumber: string): string =>
  [ids.idTarifa, ids.idPaquete, ids.idPromo, ids.idTarifaConver, phoneNumber].join('-');

/** The tables name components and packages without their "C_" and "P_". */
export const withoutPrefix = (offeringId: string): string => offeringId.slice(2);
