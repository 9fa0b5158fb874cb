import { FlowKind } from '@app/cms/flow/flow';
import { ProductSpecificationRateModel } from '@app/domain/products/rates/product-offering-rate.model';
import { ProductOfferingRateCategory } from '@app/domain/products/rates/product-offering-rates.provider';
import { PlanLine, RaisedLine } from '../rates/new-plan.model';
import { ChosenPack } from '../rates/pack-check';

/** A rate or speed that a line can change to, with all that ordering it takes. */
export interface DestinationRateItemViewModel {
  readonly id: string;
  /** Its name: so much data, or a speed. */
  readonly capacity: string;
  /** A month, as the editors wrote it. */
  readonly price: string;
  readonly idAditionalImage: string;
  /** Those that the backend has none of are empty. */
  readonly landlineProductSpecification: ProductSpecificationRateModel;
  readonly mobileProductSpecification: ProductSpecificationRateModel;
  readonly aditionalMobileProductSpecification: ProductSpecificationRateModel;
  readonly landlineNumber: string;
  readonly additionalLinesChangeRateModel: readonly RaisedLine[];
  /** What the catalogue says of the new mobile rate, or "". */
  readonly data: string;
  readonly calls: string;
}

/** What a line has now. */
export interface PresentRate {
  /** The line that the change is for. */
  readonly phoneNumber: string;
  readonly category: ProductOfferingRateCategory;
  /** The lines that its price covers; the landline first. */
  readonly lines: readonly PlanLine[];
}

export interface RateChoice extends PresentRate {
  /** Nothing for a line whose order is about that line alone. */
  readonly pack?: ChosenPack;
  readonly destination: DestinationRateItemViewModel;
}

/**
 * What got no answer was done where the line has something else by now: a change back is then no repetition. Nothing
 * else counts, which another answer may leave out.
 */
export const changeRateFlow = new FlowKind<RateChoice>({
  about: ({ phoneNumber, lines }) => [[phoneNumber, lines.find(({ isChanging }) => isChanging)?.values[0]].join()],
});
