import {
  ProductOfferingRateListModel,
  ProductSpecificationRateModel,
} from '@app/domain/products/rates/product-offering-rate.model';
import { DataPerLineOptionModel } from '../data-per-line/data-per-line.model';
import { AvailableRateModel, MultilineRateItemModel } from '../rate-tables/multiline-rates.model';
import { LineRole, idsOf } from '../rates/rate-ids';

// Each option carries what would be ordered for it. A rate of which the backend lacks a line is not offered.

export interface FirstLineOption extends DataPerLineOptionModel {
  readonly landLine: ProductSpecificationRateModel;
  readonly firstLine: ProductSpecificationRateModel;
}

export interface SecondLineOption extends DataPerLineOptionModel {
  readonly secondLine: ProductSpecificationRateModel;
}

export type SharedOption = FirstLineOption & SecondLineOption;

/** A rate that both mobiles could share, as the backend has it for the landline. */
interface SharedDestination {
  readonly destinyId: string;
  readonly landLine: ProductSpecificationRateModel;
}

const specificationIn = (rates: ProductOfferingRateListModel, id: string, role: LineRole) =>
  rates.getProductSpecificationRatesByValidId(id)?.getProductSpecificationRateByWzqTypeProduct(role);

function firstHalfOf(packRates: ProductOfferingRateListModel, id: string) {
  const landLine = specificationIn(packRates, id, LineRole.LANDLINE);
  const firstLine = specificationIn(packRates, id, LineRole.FIRST_LINE);
  return landLine && firstLine && { landLine, firstLine };
}

const optionOf = (value: string, { name, price, idAditionalImage }: MultilineRateItemModel | AvailableRateModel) => ({
  value,
  data: name,
  price,
  idAditionalImage,
});

export const firstLineOptions = (
  rates: readonly MultilineRateItemModel[],
  packRates: ProductOfferingRateListModel,
): FirstLineOption[] =>
  rates.flatMap((rate) => {
    const specifications = firstHalfOf(packRates, rate.id);
    return specifications ? [{ ...optionOf(rate.id, rate), ...specifications }] : [];
  });

export function secondLineOptions(
  rates: readonly MultilineRateItemModel[],
  answer: ProductOfferingRateListModel,
): SecondLineOption[] {
  const offered = answer.getProductSpecificationRatesByWzqTypeProduct(LineRole.SECOND_LINE);
  return rates.flatMap((rate) => {
    const secondLine = offered.find((specification) => idsOf(specification).idTarifaConver === rate.id);
    return secondLine ? [{ ...optionOf(rate.id, rate), secondLine }] : [];
  });
}

export const sharedDestinations = (
  destinyIds: readonly string[],
  packRates: ProductOfferingRateListModel,
): SharedDestination[] =>
  destinyIds.flatMap((destinyId) => {
    const landLine = specificationIn(packRates, destinyId, LineRole.LANDLINE);
    return landLine ? [{ destinyId, landLine }] : [];
  });

/** Deals the second line's rates out to the editors' candidates, both in their order. */
export function sharedOptions(
  candidates: readonly AvailableRateModel[],
  destinyIds: readonly string[],
  packRates: ProductOfferingRateListModel,
  secondLineRates: ProductOfferingRateListModel,
): SharedOption[] {
  const convergentIds = new Map(
    sharedDestinations(destinyIds, packRates).map(({ destinyId, landLine }) => [
      candidates.find(({ idsTarifas }) => idsTarifas.includes(destinyId)),
      idsOf(landLine).idTarifaConver,
    ]),
  );
  const secondLineIds = secondLineRates
    .getProductSpecificationRatesByWzqTypeProduct(LineRole.SECOND_LINE)
    .map((specification) => idsOf(specification).idTarifaConver);
  const options: SharedOption[] = [];
  const isFree = (id: string) => !!id && options.every(({ value }) => value !== id);
  for (const candidate of candidates) {
    const nextId = secondLineIds.find(isFree);
    const value = nextId && destinyIds.find((id) => id.includes(nextId));
    const convergentId = convergentIds.get(candidate);
    if (!value || !isFree(value) || !convergentId || !candidate.idsTarifas.includes(value)) continue;
    const firstHalf = firstHalfOf(packRates, convergentId);
    const secondLine = specificationIn(secondLineRates, value, LineRole.SECOND_LINE);
    if (firstHalf && secondLine) options.push({ ...optionOf(value, candidate), ...firstHalf, secondLine });
  }
  return options;
}
