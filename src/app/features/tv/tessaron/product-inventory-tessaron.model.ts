import { formatDate } from '@app/shell/format/dates';
import { readOptionalDate } from '@app/shell/json/read-date';
import { Json, JsonRecord, readList, readRecord, readText } from '@app/shell/json/read-json';

export interface EntityRefTessaronModel {
  readonly id: string;
  readonly name: string;
}

const MSISDN_PRINCIPAL = 'MSISDN_PRINCIPAL';

/** A line's subscription to a platform of another company. */
export class TessaronProductModel {
  readonly status: string;
  /** In milliseconds; 0 where it can't be read. */
  readonly startDate: number;
  readonly productOffering: EntityRefTessaronModel;
  /** The platform's family, which shares its conditions. */
  readonly idParent: string;
  private readonly relatedParty: JsonRecord[];

  constructor(json?: Json) {
    const product = readRecord(json);
    const offering = readRecord(product['productOffering']);
    const category = readList(product['characteristic'], readRecord).find(({ name }) => name === 'category.id');
    this.status = readText(product['status']);
    this.startDate = readOptionalDate(product['startDate'])?.getTime() ?? 0;
    this.productOffering = { id: readText(offering['id']), name: readText(offering['name']) };
    this.idParent = readText(category?.['value']);
    this.relatedParty = readList(product['relatedParty'], readRecord);
  }

  hasState(state: string): boolean {
    return !!state && this.status.toLowerCase() === state.toLowerCase();
  }

  /** Since when the line has it; "" where the answer doesn't say. */
  formateStartDateSubscription(): string {
    const line = this.relatedParty.find(({ name }) => readText(name).toUpperCase().includes(MSISDN_PRINCIPAL));
    return formatDate(readText(readRecord(line?.['validFor'])['startDateTime']));
  }
}

export class ProductInventoryTessaronModel {
  readonly products: readonly TessaronProductModel[];

  constructor(json?: Json) {
    this.products = readList(json, (product) => new TessaronProductModel(product));
  }

  /** The newest subscription to that offering: one that was ended and taken again stands there twice. */
  findById(offeringId: string): TessaronProductModel | undefined {
    return this.products
      .filter(({ productOffering }) => offeringId && productOffering.id === offeringId)
      .sort((one, other) => other.startDate - one.startDate)[0];
  }
}
