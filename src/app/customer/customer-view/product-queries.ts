import { CvProductModel } from './cv-product.model';
import { CvProductsModel } from './cv-products.model';

/** Ids of a line's tariff, package and promotion without the letter of their kind. */
export interface CrmIds {
  readonly idCrmRate: string;
  readonly idCrmPackage: string;
  readonly idCrmPromotion: string;
}

export function crmIdsOf(products: CvProductsModel, service: CvProductModel): CrmIds {
  const packet = products.getPacketByService(service);
  return {
    idCrmRate: products.getPlanByPacket(packet).productOffering.id.replace('T_', ''),
    idCrmPackage: packet.productOffering.id.replace('P_', ''),
    idCrmPromotion: products.getOfferByPacket(packet).productOffering.id.replace('O_', ''),
  };
}

/** The part of the service that the catalogue calls so. */
export const componentOf = (products: CvProductsModel, service: CvProductModel, offeringId: string): CvProductModel =>
  products.filterComponentsByService(service.id).find((component) => component.productOffering.id === offeringId) ??
  new CvProductModel();

/** What one of the service's parts says under that name, such as its SIM card's PIN; "" when none does. */
export const findInComponents = (products: CvProductsModel, service: CvProductModel, name: string): string =>
  products
    .filterComponentsByService(service.id)
    .map((component) => component.productCharacteristic.getProductCharacteristicByName(name)?.value)
    .find(Boolean) ?? '';

/** The service that has been there longest; the first of those that began together, an empty one when there are none. */
export const oldestOf = (services: readonly CvProductModel[]): CvProductModel =>
  services.reduce(
    (oldest, service) => (service.startDate < oldest.startDate ? service : oldest),
    services[0] ?? new CvProductModel(),
  );
