import { ProductOfferingRateListModel } from '@app/domain/products/rates/product-offering-rate.model';
import { escapeHtml } from '@app/shell/format/texts';

/** The commitments that a change would break at a cost, each once, as HTML. Throws when one can't be told. */
export function permanenceWarnings(consequences: ProductOfferingRateListModel): string[] {
  const warnings = consequences
    .getAllProductOfferingRateModel()
    .flatMap(({ productOfferingRates }) => productOfferingRates)
    .filter(
      ({ serviceLevelAgreement, category, productOfferingCategory, productOfferingPrice }) =>
        serviceLevelAgreement.name === 'BAJA' &&
        [...category, ...productOfferingCategory].some(({ name }) => name === 'compromisos') &&
        productOfferingPrice.getAllPrices().some(({ dutyFreeAmount }) => dutyFreeAmount > 0),
    );
  if (warnings.some(({ description }) => !description)) throw new Error('A commitment has no description');
  return warnings.map(({ description }) => escapeHtml(description));
}
