import { ProductOfferingRateCategory } from '@app/domain/products/rates/product-offering-rates.provider';
import { Json, readList, readRecord, readText, readTextList } from '@app/shell/json/read-json';

export interface RatePrice {
  /** What the price depends on: the other half of the pack. */
  readonly id: string;
  /** The editor's text, shown as written. */
  readonly price: string;
}

export const readPrices = (json: Json): RatePrice[] =>
  readList(json, readRecord).map((entry) => ({ id: readText(entry['id']), price: readText(entry['price']) }));

export const getPriceById = (prices: readonly RatePrice[], id: string): string =>
  prices.find((entry) => entry.id === id)?.price ?? '';

/** A row of the editors' tables: a mobile rate, or a speed. */
export interface JsonRateModel {
  readonly id: string;
  readonly name: string;
  /** Names one of the module's pictures. */
  readonly idAdditionalImage: string;
  /** The packages of a speed, without their "P_". */
  readonly fiberAgrupations: readonly string[];
  readonly prices: readonly RatePrice[];
  /** The rows to which it may change, in the order in which they are offered. */
  readonly availableRates: readonly string[];
  /** The name of the rate to which an extra line is raised when its pack changes. */
  readonly increaseTo: string;
}

/** All that the editors say about changing the rate of one line. */
export interface MonolineRatesModel {
  readonly tables: Record<ProductOfferingRateCategory, readonly JsonRateModel[]>;
  /** The components that can be a line's rate, with their "C_". */
  readonly arrayComponentsIds: readonly string[];
  /** The rates that two mobiles share. */
  readonly duoLineIds: readonly string[];
  /** The id of the speed that a package has, or "". */
  fiberOf(packId: string): string;
}

export const getRateById = (table: readonly JsonRateModel[], id: string): JsonRateModel | undefined =>
  table.find((rate) => rate.id === id);

const readTable = (json: Json): JsonRateModel[] =>
  readList(json, readRecord).map((rate) => ({
    id: readText(rate['id']),
    name: readText(rate['name']),
    idAdditionalImage: readText(rate['idAdditionalImage']),
    fiberAgrupations: readTextList(rate['fiberAgrupations']),
    prices: readPrices(rate['prices']),
    availableRates: readTextList(rate['availableRates']),
    increaseTo: readText(readRecord(rate['increaseTo'])['name']),
  }));

export function readMonolineRates(document: Json): MonolineRatesModel {
  const monoline = readRecord(readRecord(document)['monoline']);
  const speeds = readTable(monoline['cambioCaudal']);
  return {
    tables: {
      lineaPack: readTable(monoline['lineaPack']),
      cambioCaudal: speeds,
      restoLineasMoviles: readTable(monoline['restoLineasMoviles']),
    },
    arrayComponentsIds: readTextList(monoline['arrayComponentsIds']),
    duoLineIds: readTextList(monoline['duoLineIds']),
    fiberOf: (packId) => speeds.find(({ fiberAgrupations }) => fiberAgrupations.includes(packId))?.id ?? '',
  };
}
