import { ProductOfferingRateListModel } from '@app/domain/products/rates/product-offering-rate.model';
import { escapeHtml } from '@app/shell/format/texts';

/** The commitments that a change would break at a cost, each once, as HTML. */
export function permanenceWarnings(consequences: ProductOfferingRateListModel): string[] {
  return consequences
    .getAllProductOfferingRateModel()
    .flatMap(({ productOfferingRates }) => productOfferingRates)
    .filter(
      ({ description, serviceLevelAgreement, category, productOfferingCategory, productOfferingPrice }) =>
        description &&
        serviceLevelAgreement.name === 'BAJA' &&
        [...category, ...productOfferingCategory].some(({ name }) => name === 'compromisos') &&
        productOfferingPrice.getAllPrices().some(({ dutyFreeAmount }) => dutyFreeAmount > 0),
    )
    .map(({ description }) => escapeHtml(description));
}
