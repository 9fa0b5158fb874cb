import { KeptText } from '../write-body';

// The cart of a commercial act, under the backend's own names. What is empty is left out when it is sent.

export interface CaNameValueModel {
  name: string;
  value: string;
}

interface CaAmountModel {
  unit: string;
  value?: number;
}

export interface CaPriceModel {
  dutyFreeAmount?: CaAmountModel;
  taxIncludedAmount?: CaAmountModel;
  taxRate?: number;
  wzqTaxRateName?: string;
  percentage?: number;
}

export interface CaPriceAlterationModel {
  name?: string;
  priceType?: string;
  recurringChargePeriod?: string;
  unitOfMeasure?: string;
  /** An empty start is sent as such (`keptEvenIfEmpty`); one that can't be read is left out. */
  validFor?: { startDateTime?: KeptText; endDateTime?: string };
  price?: CaPriceModel;
  percentage?: number;
}

export interface CaItemPriceModel {
  priceType?: string;
  recurringChargePeriod?: string;
  price?: CaPriceModel;
  priceAlteration?: CaPriceAlterationModel[];
}

export interface CaPlaceModel {
  id?: string;
  streetNr?: string;
  streetNrSuffix?: string;
  streetName?: string;
  streetType?: string;
  streetSuffix?: string;
  postcode?: string;
  locality?: string;
  city?: string;
  stateOrProvince?: string;
  country?: string;
  completeAddress?: string;
  floorNumber?: string;
}

export interface CaCartItemModel {
  id?: string;
  action: 'New' | 'Existing' | 'Delete';
  quantity: number;
  product?: { name?: string; productRelationship?: { type: string }[]; place?: CaPlaceModel[] };
  itemPrice?: CaItemPriceModel[];
  productOffering: {
    id?: string;
    name?: string;
    category?: { name: string }[];
    isBundle: boolean;
    attributes?: CaNameValueModel[];
  };
  cartItemRelationship?: { id: string; type: string }[];
}

export interface CaCartItemGroupModel {
  id: string;
  cartItem: CaCartItemModel[];
  /** "Cambio". */
  wzqCartItemType: string;
  /** "Tarifa", "Tarifa Multilinea", "Velocidad" or "TV". */
  wzqCartItemSubtype: string;
}

/** The attributes by which an offering names its line. */
export const LANDLINE_ATTRIBUTE = 'Número fijo Asociado';
export const MOBILE_ATTRIBUTE = 'Número movil Asociado';

export interface CartItemFacts {
  /** The id of the item and of its offering, with its group in front: "1-4102". */
  id?: string;
  action: CaCartItemModel['action'];
  productName?: string;
  /** The type of the product's relationship, such as "11" or "Canal Principal". */
  relationship?: string;
  offeringName?: string;
  category?: string;
  isBundle?: boolean;
  attributes?: CaNameValueModel[];
  prices?: CaItemPriceModel[];
  place?: CaPlaceModel;
  /** The id of the promotion that it belongs to. */
  reliesOn: string;
}

export function createCartItem(facts: CartItemFacts): CaCartItemModel {
  const { id, action, relationship, category, isBundle = false, attributes, place } = facts;
  return {
    id,
    action,
    quantity: 1,
    product: {
      name: facts.productName,
      productRelationship: relationship ? [{ type: relationship }] : [],
      place: place ? [place] : [],
    },
    itemPrice: facts.prices,
    productOffering: {
      id,
      name: facts.offeringName,
      category: category ? [{ name: category }] : [],
      isBundle,
      attributes,
    },
    cartItemRelationship: [{ id: facts.reliesOn, type: 'reliesOn' }],
  };
}
