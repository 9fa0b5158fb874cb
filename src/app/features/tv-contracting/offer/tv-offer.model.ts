import {
  ProductSpecificationListModel,
  ProductSpecificationModel,
} from '@app/domain/products/catalogue/product-specification.model';
import { ProductOfferingRootModel } from '@app/domain/products/offerings/product-offering.model';
import { readAmount } from '@app/shell/format/amount.pipe';
import { readOptionalDate } from '@app/shell/json/read-date';
import { TvPackPrices } from '../contract-state/tv-pack-item.model';

/** What one line can contract of one kind of television, and at what prices. */
export interface TvOffer {
  readonly products: ProductSpecificationListModel;
  readonly offerings: ProductOfferingRootModel;
}

function amountOf(value: unknown): number | undefined {
  const amount = readAmount(value);
  return Number.isNaN(amount) ? undefined : amount;
}

/** Nothing for a pack without a price. An empty promotion amount is no promotion. */
export function pricesOf(offerings: ProductOfferingRootModel, id: string): TvPackPrices | undefined {
  const summary = offerings.getPricesByProductId(id);
  const price = amountOf(summary?.price);
  if (!summary || price === undefined) return undefined;
  return {
    price,
    pricePromotion: amountOf(summary.promotionPrice),
    promotion: offerings.getPriceAlterationByProductId(id),
    isPermanentDiscount: summary.isPermanentDiscount,
  };
}

/** Nothing where the catalogue names none. */
export function shippingCostsOf({ products, offerings }: TvOffer): number | undefined {
  const shipping = products.getShippingCosts();
  return shipping && amountOf(offerings.getPriceByProductId(shipping.id));
}

/** Whether the pack can be tried before it is paid. `codes` is the editors' text with the codes of such promotions. */
export function isTryAndBuy({ wzqExternalCode, validFor }: ProductSpecificationModel, codes: string): boolean {
  if (!wzqExternalCode || !codes.includes(wzqExternalCode)) return false;
  return !validFor.endDateTime || (readOptionalDate(validFor.endDateTime)?.getTime() ?? 0) > Date.now();
}
