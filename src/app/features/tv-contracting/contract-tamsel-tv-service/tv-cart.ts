import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import {
  CaCartItemGroupModel,
  CaItemPriceModel,
  CaPlaceModel,
  CaPriceAlterationModel,
  CaPriceModel,
  CartItemFacts,
  LANDLINE_ATTRIBUTE,
  createCartItem,
} from '@app/domain/orders/commercial-act/cart.model';
import { keptEvenIfEmpty } from '@app/domain/orders/write-body';
import { TvSubcategory } from '@app/domain/products/catalogue/product-specification.model';
import { OfferingPriceAlterationModel, OfferingPriceModel } from '@app/domain/products/offerings/offering-price.model';
import { ProductOfferingModel } from '@app/domain/products/offerings/product-offering.model';
import { readNumber } from '@app/shell/json/read-json';
import { TvContractStateModel } from '../contract-state/tv-contract-state.model';
import { TvOffer } from '../offer/tv-offer.model';

/** The offer that the line is under, to which the television is added. */
export interface LinePromotion {
  readonly id: string;
  readonly name: string;
}

type Item = Omit<CartItemFacts, 'reliesOn'>;

const GROUP_ID = '1';
const CHANNELS: readonly string[] = [TvSubcategory.BASIC_PACK, TvSubcategory.EXTRA_PACK];

const inGroup = (id: string) => `${GROUP_ID}-${id}`;

/** The catalogue's models say -1 for a number that they lack; the act leaves it out. */
const known = (value: number) => (value === -1 ? undefined : value);

const amountsOf = ({ dutyFreeAmount, taxIncludedAmount }: OfferingPriceModel): CaPriceModel => ({
  dutyFreeAmount: { unit: 'EUR', value: known(dutyFreeAmount) },
  taxIncludedAmount: { unit: 'EUR', value: known(readNumber(taxIncludedAmount, -1)) },
});

function alterationOf({
  name,
  price,
  recurringChargePeriod,
  validFor,
}: OfferingPriceAlterationModel): CaPriceAlterationModel {
  return {
    name,
    priceType: price.priceType,
    recurringChargePeriod,
    unitOfMeasure: 'EUR',
    price: { ...amountsOf(price), percentage: readNumber(price.percentage, 0) },
    validFor: { startDateTime: keptEvenIfEmpty(validFor.startDateTime), endDateTime: validFor.endDateTime },
  };
}

function itemPricesOf(offering: ProductOfferingModel): CaItemPriceModel[] {
  const alteration = offering.productOfferingPrice.getFirstProductOfferingPriceAlteration();
  return offering.productOfferingPrice.getAllPrices().map((price) => {
    const { priceType, taxRate, wzqTaxRateName } = price;
    const isPenalty = priceType.includes('permanencia');
    const isAltered = !isPenalty && !priceType.includes('oferta') && !!alteration.price.priceType;
    return {
      priceType,
      recurringChargePeriod: isPenalty ? offering.getPermanence().duration : '',
      price: {
        ...amountsOf(price),
        taxRate: known(taxRate),
        wzqTaxRateName,
        percentage: known(readNumber(price.percentage, -1)),
      },
      priceAlteration: isAltered ? [alterationOf(alteration)] : [],
    };
  });
}

function productItem(id: string, { products, offerings }: TvOffer, isTvBv: boolean): Item {
  const { wzqTitulo, wzqExternalCode, subcategory } = products.getProductByProductSpecificationId(id);
  const offering = offerings.getProductOfferingById(id);
  return {
    id: inGroup(id),
    action: 'New',
    productName: wzqTitulo,
    relationship: isTvBv && CHANNELS.includes(subcategory) ? `${subcategory} BTV` : subcategory,
    attributes: [{ name: 'ID_SUBVENCION', value: wzqExternalCode }],
    prices: offering && itemPricesOf(offering),
  };
}

function placeOf(contact: PostalContactModel, completeAddress = ''): CaPlaceModel {
  const { id, streetNr, streetName, streetType, postCode, city, stateOrProvince, country } = contact;
  // The CRM wants a comma in the parts that it has no value for.
  const unused = { streetNrSuffix: ',', streetSuffix: ',', locality: ',' };
  const street = { streetNr, streetName, streetType, floorNumber: contact.wzqAdditionalInfo };
  return { id, ...street, ...unused, postcode: postCode, city, stateOrProvince, country, completeAddress };
}

/** What only the group's television has: the products that stand before its packs, and the item that follows them. */
function shipmentOf({ deliverPostalContact, deliveryDirection }: TvContractStateModel, { products }: TvOffer) {
  if (!deliverPostalContact) throw new Error('nowhere to deliver to');
  const delivery: Item = {
    action: 'New',
    relationship: 'Metodo de entrega',
    offeringName: 'MENSAJERO',
    place: placeOf(deliverPostalContact, deliveryDirection),
  };
  return { equipment: [products.getDecoderPack(), products.getShippingCosts()].filter((item) => !!item), delivery };
}

/** The cart of a new television. Throws without an address for the group's. */
export function buildCartItems(
  order: TvContractStateModel,
  offer: TvOffer,
  promotion: LinePromotion,
): CaCartItemGroupModel {
  const shipment = order.isTvBv ? undefined : shipmentOf(order, offer);
  const products = [...(shipment?.equipment ?? []), ...order.extraPacks, ...order.basicPacks];
  const items: Item[] = [
    {
      id: inGroup(promotion.id),
      action: 'Existing',
      productName: promotion.name,
      relationship: '11',
      category: 'promo',
      isBundle: true,
      attributes: [{ name: LANDLINE_ATTRIBUTE, value: order.line.phoneNumber }],
    },
    ...products.map(({ id }) => productItem(id, offer, order.isTvBv)),
    ...(shipment ? [shipment.delivery] : []),
  ];
  return {
    id: GROUP_ID,
    wzqCartItemType: 'Cambio',
    wzqCartItemSubtype: 'TV',
    cartItem: items.map((item) => createCartItem({ ...item, reliesOn: inGroup(promotion.id) })),
  };
}
