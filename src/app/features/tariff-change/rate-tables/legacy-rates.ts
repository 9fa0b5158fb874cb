import { readCommaList } from '@app/shell/json/read-json';
import { JsonRateModel, MonolineRatesModel } from './monoline-rates.model';

/**
 * The older form of the rate tables: texts whose entries are joined by "/".
 *
 * - a rate: "4101:20 GB:F300-26,90#F600-33,90:picture"
 * - what it may change to: "4101:4102,4103"
 * - the packages of a speed: "F300:4201,4211"
 */
export interface LegacyRateTexts {
  readonly arrayComponentsIds: string;
  readonly fiberAgrupations: string;
  readonly mobilePackRates: string;
  readonly compatibleMobilePackRates: string;
  readonly fiberPackRates: string;
  readonly compatibleFiberPackRates: string;
  readonly aditionalMobilePackRates: string;
  readonly compatibleAditionalMobilePackRates: string;
}

/** This form has no key for them. */
const DUO_LINE_IDS = ['3139', '3140', '3074', '3075', '2999', '3000', '3043', '3137', '3265', '3266'];

const entriesOf = (text: string): string[][] => text.split('/').map((entry) => entry.split(':'));

function readTable(rates: string, compatibilities: string, groups = ''): JsonRateModel[] {
  const listsOf = (text: string, rateId: string) =>
    entriesOf(text)
      .filter(([id]) => id === rateId)
      .map(([, ids]) => readCommaList(ids));
  return entriesOf(rates)
    .filter((parts) => parts.length > 1)
    .map(([id, name, prices = '', idAdditionalImage = '']) => ({
      id,
      name,
      idAdditionalImage,
      fiberAgrupations: listsOf(groups, id).flat(),
      prices: prices
        .split('#')
        .map((entry) => entry.split('-'))
        .filter((parts) => parts.length > 1)
        .map(([id, price]) => ({ id, price })),
      availableRates: listsOf(compatibilities, id).at(-1) ?? [],
      increaseTo: '',
    }));
}

export function readLegacyRates(texts: LegacyRateTexts): MonolineRatesModel {
  return {
    tables: {
      lineaPack: readTable(texts.mobilePackRates, texts.compatibleMobilePackRates),
      cambioCaudal: readTable(texts.fiberPackRates, texts.compatibleFiberPackRates, texts.fiberAgrupations),
      restoLineasMoviles: readTable(texts.aditionalMobilePackRates, texts.compatibleAditionalMobilePackRates),
    },
    arrayComponentsIds: readCommaList(texts.arrayComponentsIds),
    duoLineIds: DUO_LINE_IDS,
    fiberOf: (packId) =>
      entriesOf(texts.fiberAgrupations)
        .filter(([, packIds]) => readCommaList(packIds).includes(packId))
        .at(-1)?.[0] ?? '',
  };
}
