import { FlowKind } from '@app/cms/flow/flow';
import { PlanLine, RaisedLine } from '../rates/new-plan.model';
import { ChosenPack } from '../rates/pack-check';
import { RateIds } from '../rates/rate-ids';

/** One line of a pack with its new rate. */
export interface MultilineRateLineModel extends RateIds {
  readonly telephone: string;
  /** For the landline, its speed. */
  readonly data: string;
  readonly calls: string;
  readonly descPromo: string;
  readonly descTarifa: string;
  readonly descPaquete: string;
}

/** The pack as the customer has chosen it. */
export interface MultilineRateTransportModel {
  /** As it was when its new rates were chosen. */
  readonly pack?: ChosenPack;
  /** The line from which the change was begun. */
  readonly phoneNumber: string;
  readonly packPrice: number;
  readonly landLine: MultilineRateLineModel;
  readonly firstLine: MultilineRateLineModel;
  readonly secondLine: MultilineRateLineModel;
  readonly additionalLines: readonly RaisedLine[];
}

/** As with a single line, a pack that is another by now changes anew. */
export const multilineRateFlow = new FlowKind<MultilineRateTransportModel>({
  about: ({ phoneNumber, pack }) => [JSON.stringify([phoneNumber, pack?.plans])],
});

type ShownLine = Pick<MultilineRateLineModel, 'telephone' | 'data' | 'calls'>;

export interface PackCard {
  readonly landLine: ShownLine;
  readonly firstLine: ShownLine;
  readonly secondLine: ShownLine;
}

export function packLinesOf({ landLine, firstLine, secondLine }: PackCard): PlanLine[] {
  const valuesOf = ({ data, calls }: ShownLine) => [data, calls].filter(Boolean);
  return [
    { kind: 'landline', values: valuesOf(landLine) },
    ...[firstLine, secondLine].map((line): PlanLine => ({
      kind: 'mobile',
      phoneNumber: line.telephone,
      values: valuesOf(line),
      isChanging: true,
    })),
  ];
}
