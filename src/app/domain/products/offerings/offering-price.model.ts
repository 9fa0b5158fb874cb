import dayjs from 'dayjs';
import { Json, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';

/** As the backend wrote it: a number or a numeric text, and "" when it wrote none. */
export type OfferingAmount = number | string;

export class OfferingPriceModel {
  readonly taxIncludedAmount: OfferingAmount;
  readonly wzqTaxRateName: string;
  readonly currencyCode: string;
  readonly priceType: string;
  /** -1 when unknown, like the tax rate. */
  readonly dutyFreeAmount: number;
  readonly taxRate: number;
  readonly percentage: string;

  constructor(json?: Json) {
    const price = readRecord(json);
    const amount = price['taxIncludedAmount'];
    this.taxIncludedAmount = typeof amount === 'number' ? amount : readText(amount);
    this.wzqTaxRateName = readText(price['wzqTaxRateName']);
    this.currencyCode = readText(price['currencyCode']);
    this.priceType = readText(price['priceType']);
    this.dutyFreeAmount = readNumber(price['dutyFreeAmount'], -1);
    this.taxRate = readNumber(price['taxRate'], -1);
    this.percentage = readText(price['percentage']);
  }
}

/** A discount or promotion. */
export class OfferingPriceAlterationModel {
  readonly name: string;
  readonly description: string;
  readonly validFor: { readonly startDateTime: string; readonly endDateTime: string };
  readonly priceType: string;
  readonly unitOfMeasure: string;
  readonly recurringChargePeriod: string;
  readonly applicationDuration: string;
  readonly priceCondition: string;
  /** -1 when unknown. */
  readonly percentage: number;
  readonly price: OfferingPriceModel;

  constructor(json?: Json) {
    const alteration = readRecord(json);
    const validFor = readRecord(alteration['validFor']);
    this.name = readText(alteration['name']);
    this.description = readText(alteration['description']);
    this.validFor = {
      startDateTime: readText(validFor['startDateTime']),
      endDateTime: readText(validFor['endDateTime']),
    };
    this.priceType = readText(alteration['priceType']);
    this.unitOfMeasure = readText(alteration['unitOfMeasure']);
    this.recurringChargePeriod = readText(alteration['recurringChargePeriod']);
    this.applicationDuration = readText(alteration['applicationDuration']);
    this.priceCondition = readText(alteration['priceCondition']);
    this.percentage = readNumber(alteration['percentage'], -1);
    this.price = new OfferingPriceModel(alteration['price']);
  }
}

export interface OfferingPriceSummary {
  readonly price: OfferingAmount;
  readonly promotionPrice?: OfferingAmount;
  readonly isPermanentDiscount: boolean;
  /** Also true without any promotion: it means something only together with a permanent discount. */
  readonly isFree: boolean;
}

/** All prices of an offering. The backend sends them in groups; the first group names them and has the promotions. */
export class OfferingPriceGroupModel {
  readonly name: string;
  readonly description: string;
  readonly listProductOfferingPriceAlteration: readonly OfferingPriceAlterationModel[];
  private readonly allPrices: readonly OfferingPriceModel[];

  constructor(json?: Json) {
    const groups = readList(json, readRecord);
    const first = readRecord(groups[0]);
    this.name = readText(first['name']);
    this.description = readText(first['description']);
    this.allPrices = groups.flatMap((group) => readList(group['price'], (price) => new OfferingPriceModel(price)));
    // A single alteration comes without its list.
    this.listProductOfferingPriceAlteration = readList(
      [first['productOfferingPriceAlteration']].flat(),
      (alteration) => new OfferingPriceAlterationModel(alteration),
    );
  }

  getAllPrices(): readonly OfferingPriceModel[] {
    return this.allPrices;
  }

  /** The first price, or an empty one. */
  getFirstPrices(): OfferingPriceModel {
    return this.allPrices[0] ?? new OfferingPriceModel();
  }

  /** The first alteration, or an empty one. */
  getFirstProductOfferingPriceAlteration(): OfferingPriceAlterationModel {
    return this.listProductOfferingPriceAlteration[0] ?? new OfferingPriceAlterationModel();
  }

  /** The highest amount is the price and the next its promotion. What leaving early costs is neither. */
  getSummary(): OfferingPriceSummary {
    const amounts = this.allPrices
      .filter(({ priceType }) => !priceType.includes('permanencia'))
      .map(({ taxIncludedAmount }) => taxIncludedAmount);
    const [price = '', second] = amounts.sort((one, other) => Number(other) - Number(one));
    const { validFor, recurringChargePeriod } = this.getFirstProductOfferingPriceAlteration();
    const promotionPrice = Number(second) === Number(price) || !this.hasPromotionInForce() ? undefined : second;
    return {
      price,
      promotionPrice,
      isPermanentDiscount: promotionPrice !== undefined && !validFor.endDateTime && !recurringChargePeriod,
      isFree: !(Number(promotionPrice) > 0),
    };
  }

  /** Also true without any promotion: only dates keep one from being in force. */
  hasPromotionInForce(): boolean {
    const { startDateTime, endDateTime } = this.getFirstProductOfferingPriceAlteration().validFor;
    return !(isoTimeOf(endDateTime) < Date.now() || isoTimeOf(startDateTime) > Date.now());
  }

  /** What the promotion in force says, worded for a customer; "" when there is none. */
  getPromotionData(): string {
    if (!this.hasPromotionInForce()) return '';
    const { description } = this.getFirstProductOfferingPriceAlteration();
    return description.replace(/(\d+)\.\d+%/, '$1%').replace(/(\d{4})-(\d{2})-(\d{2})T\d{2}:\d{2}:\d{2}/, '$3/$2/$1');
  }
}

/** NaN, which is neither before nor after anything, for any other form: "01/03/2031" would be read month first. */
const isoTimeOf = (text: string): number => (/^\d{4}-\d{2}-\d{2}([T ]|$)/.test(text) ? dayjs(text).valueOf() : NaN);
