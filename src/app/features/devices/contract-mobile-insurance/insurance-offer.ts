import { ProductOrderItemModel } from '@app/domain/orders/product-order/product-order-item.model';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { OfferingPriceAlterationModel } from '@app/domain/products/offerings/offering-price.model';
import { ProductOfferingModel } from '@app/domain/products/offerings/product-offering.model';
import { readAmount } from '@app/shell/format/amount.pipe';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { repairAmountParam, replacementAmountParam } from '../device-params';
import { ContractMobileInsuranceCmsModel, InsuranceKind } from './contract-mobile-insurance.cms-model';

/** One insurance that a device can have. */
export interface InsuranceOffer extends InsuranceKind {
  id: string;
  /** A month. */
  price: number;
  discounts: OfferingPriceAlterationModel[];
  requiredVerificacion: boolean;
  /** For the page behind `moreInfoLink`. */
  franchises: GivenParam[];
}

function offerOf(
  { id, product, requiredVerificacion }: ProductOrderItemModel,
  offerings: readonly ProductOfferingModel[],
  cms: ContractMobileInsuranceCmsModel,
): InsuranceOffer | [] {
  const valueOf = (name: string) => product.getProductCharacteristicByName(name)?.value ?? '';
  const kind = cms.typeInsuranceByCode(id);
  const price = readAmount(valueOf('importePrima'));
  if (!kind || Number.isNaN(price)) return [];
  const prices = offerings
    .map(({ productOfferingPrice }) => productOfferingPrice)
    .filter(({ name }) => name === kind.key.replace('_', ''));
  return {
    ...kind,
    id,
    price,
    discounts: prices.at(-1)?.listProductOfferingPriceAlteration.filter(({ name }) => name) ?? [],
    requiredVerificacion,
    franchises: [
      give(repairAmountParam, valueOf('importeReparacion')),
      give(replacementAmountParam, valueOf('importeReemplazo')),
    ],
  };
}

/** By name, without those that can't be named or priced. */
export const offersOf = (
  order: ProductOrderModel,
  offerings: readonly ProductOfferingModel[],
  cms: ContractMobileInsuranceCmsModel,
): InsuranceOffer[] =>
  order.orderItem
    .flatMap((item) => offerOf(item, offerings, cms))
    .sort((one, other) => one.name.localeCompare(other.name));
