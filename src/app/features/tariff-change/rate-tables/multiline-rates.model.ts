import { readAmount } from '@app/shell/format/amount.pipe';
import { Json, readList, readRecord, readText, readTextList } from '@app/shell/json/read-json';
import { RatePrice, readPrices } from './monoline-rates.model';

interface PricedRate {
  readonly name: string;
  readonly price: number;
  /** Names one of the module's pictures. */
  readonly idAditionalImage: string;
}

/** A rate for one mobile of a pack that is broken up. */
export interface MultilineRateItemModel extends PricedRate {
  readonly id: string;
  /** The name of the rate to which an extra line on this one is raised. */
  readonly increaseTo: string;
}

/** What is offered to the holders of some packages. */
export interface AvailableRateModel extends PricedRate {
  /** The packages, with their "P_". */
  readonly id: readonly string[];
  /** The destinations that it stands for. */
  readonly idsTarifas: readonly string[];
  /** What the pack costs now, by the rate of its first line. */
  readonly prices: readonly RatePrice[];
  readonly firstLineRates: readonly MultilineRateItemModel[];
}

export interface MultilineOfferModel {
  /** "pack" for a rate that both mobiles share, "rotura" for one each. */
  readonly id: string;
  /** The present rates to which it applies. */
  readonly sourceId: readonly string[];
  readonly destinyId: readonly string[];
  readonly availableRates: readonly AvailableRateModel[];
  readonly additionalLine: readonly MultilineRateItemModel[];
}

function readPricedRate(json: Json): PricedRate {
  const rate = readRecord(json);
  return {
    name: readText(rate['name']),
    price: readAmount(rate['price'] || 0),
    idAditionalImage: readText(rate['idAditionalImage']),
  };
}

/** A rate whose price can't be read must not be sold for nothing. */
const isPriced = ({ price }: PricedRate) => !Number.isNaN(price);

const readItems = (json: Json): MultilineRateItemModel[] =>
  readList(json, readRecord)
    .map((item) => ({
      ...readPricedRate(item),
      id: readText(item['id']),
      increaseTo: readText(readRecord(item['increaseTo'])['name']),
    }))
    .filter(isPriced);

export const readMultilineOffers = (document: Json): MultilineOfferModel[] =>
  readList(readRecord(document)['multiline'], readRecord).map((offer) => ({
    id: readText(offer['id']),
    sourceId: readTextList(offer['sourceId']),
    destinyId: readTextList(offer['destinyId']),
    additionalLine: readItems(offer['additionalLine']),
    availableRates: readList(offer['availableRates'], readRecord)
      .map((rate) => ({
        ...readPricedRate(rate),
        id: readTextList(rate['id']),
        idsTarifas: readTextList(rate['idsTarifas']),
        prices: readPrices(rate['prices']),
        firstLineRates: readItems(rate['firstLineRates']),
      }))
      .filter(isPriced),
  }));
