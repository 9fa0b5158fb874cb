import { officeAddressOf } from '@app/domain/addresses/select-office/office';
import {
  DeliverySiteType,
  GeographicSiteModel,
  GeographicSiteRootModel,
} from '@app/domain/orders/delivery-sites/geographic-site.model';
import { formatAmount, readAmount } from '@app/shell/format/amount.pipe';
import { SimDelivery } from '../replacement/sim-replacement';
import { SmSelectedSimFormatCmsModel } from './sm-selected-sim-format.cms-model';

/** The cost by which the backend withdraws a method. Zero written any other way is free, and so is none. */
const WITHDRAWN = '0.0';

/** What isn't a number, such as "Consultar", stands there as the backend wrote it: it isn't free. */
function fillPriceView(cms: SmSelectedSimFormatCmsModel, cost: string): string {
  const amount = readAmount(cost || 0);
  const known = amount > 0 ? formatAmount(amount) + cms.literalEuroSymbol : cms.literalFree;
  const price = Number.isNaN(amount) ? cost : known;
  return cms.literalParenthesesOpen + price + cms.literalParenthesesClose;
}

/** The methods that both the editors and the backend offer, with `office` as the post office in force. */
export function getDeliveryMethods(
  cms: SmSelectedSimFormatCmsModel,
  sites: GeographicSiteRootModel,
  office: GeographicSiteModel,
  homeAddress: string,
): SimDelivery[] {
  const offer = (
    sendTypeName: DeliverySiteType,
    site: GeographicSiteModel,
    details: Omit<SimDelivery, 'sendTypeName' | 'totalCost'>,
  ): SimDelivery[] => {
    const isOffered =
      cms.arrayShippingMethods.includes(sendTypeName) &&
      site.description === sendTypeName &&
      site.shippingCost !== WITHDRAWN;
    return isOffered ? [{ sendTypeName, totalCost: fillPriceView(cms, site.shippingCost), ...details }] : [];
  };
  const pickupPoint = sites.getPickUpPoint();
  const methods = [
    ...offer(DeliverySiteType.MENSAJERO, sites.getMessenger(), {
      sendType: cms.literalMessenger,
      address: homeAddress,
    }),
    ...offer(DeliverySiteType.ESTAFETA, office, {
      sendType: cms.literalPostOffice,
      address: `${office.name}: ${officeAddressOf(office)}`,
      officeId: cms.desactivateDeliveryPostOffice ? '' : office.id,
    }),
    ...offer(DeliverySiteType.CORREOS_BUZON, sites.getPostOfficeMailbox(), {
      sendType: cms.literalCorreosBuzon,
      address: homeAddress,
    }),
    ...offer(DeliverySiteType.PICKUP_POINT, pickupPoint, {
      sendType: cms.literalPickupPoint,
      address: officeAddressOf(pickupPoint).toUpperCase(),
      pickupPointId: pickupPoint.id,
    }),
  ];
  // An order names a place of collection by its id, and what goes home needs the address.
  return methods.filter(({ officeId, pickupPointId, address }) => officeId ?? pickupPointId ?? address);
}
