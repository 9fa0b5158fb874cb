import { readAmount } from '@app/shell/format/amount.pipe';
import { Json, readList, readRecord, readText, readTexts } from '@app/shell/json/read-json';
import { readRelatedParty } from '../product-order/product-order-item.model';

export enum DeliverySiteType {
  /** A courier, to the customer's address. */
  MENSAJERO = 'MENSAJERO',
  /** A post office. */
  ESTAFETA = 'ESTAFETA',
  /** By post, to the letterbox. */
  CORREOS_BUZON = 'CORREOS_BUZON',
  PICKUP_POINT = 'PICKUP_POINT',
}

const readAddress = (json: Json) =>
  readTexts(json, ['streetNr', 'streetName', 'streetType', 'postcode', 'city', 'stateOrProvince']);
type GeographicSiteAddressModel = ReturnType<typeof readAddress>;

const readOpeningTimes = (json: Json) => readTexts(json, ['day', 'openingTimesDescription']);
type GeographicSiteCalendarModel = ReturnType<typeof readOpeningTimes>;

/** One way of delivery on offer; each post office is one. */
export class GeographicSiteModel {
  readonly id: string;
  /** A `DeliverySiteType`. */
  readonly description: string;
  readonly name: string;
  readonly phoneNumber: string;
  readonly code: string;
  readonly address: GeographicSiteAddressModel;
  /** Latitude in `x`, longitude in `y`; both empty for a site without a position. */
  readonly gpsLocation: { x: string; y: string };
  readonly calendar: GeographicSiteCalendarModel[];
  /** The id of its first related party, by which the order of a device names the delivery. */
  readonly relatedPartyId: string;
  /** Euros as the backend writes them, such as "4.95"; "" where it names none. */
  readonly shippingCost: string;

  constructor(json?: Json) {
    const site = readRecord(json);
    this.id = readText(site['id']);
    this.description = readText(site['description']);
    this.name = readText(site['name']);
    this.phoneNumber = readText(site['phoneNumber']);
    this.code = readText(site['code']);
    this.address = readAddress(site['address']);
    const [point] = readList(readRecord(site['geographicLocation'])['geometry'], readRecord);
    this.gpsLocation = readTexts(point, ['x', 'y']);
    this.calendar = readList(site['calendar'], readOpeningTimes);
    const parties = readList(site['relatedParty'], readRelatedParty);
    this.relatedPartyId = parties.at(0)?.id ?? '';
    this.shippingCost = parties.find(({ name }) => name === 'gastosEnvio')?.id ?? '';
  }

  /** Whether anybody knows what it costs. Zero is a price. */
  get hasPrice(): boolean {
    return !Number.isNaN(readAmount(this.shippingCost));
  }
}

/** The answer is a list of sites. A look-up that finds nothing gives an empty one. */
export class GeographicSiteRootModel {
  readonly items: GeographicSiteModel[];

  constructor(json?: Json) {
    this.items = readList(json, (site) => new GeographicSiteModel(site));
  }

  getMessenger(): GeographicSiteModel {
    return this.firstOf(DeliverySiteType.MENSAJERO);
  }

  getPostOfficeMailbox(): GeographicSiteModel {
    return this.firstOf(DeliverySiteType.CORREOS_BUZON);
  }

  getPickUpPoint(): GeographicSiteModel {
    return this.firstOf(DeliverySiteType.PICKUP_POINT);
  }

  getAllOffice(): GeographicSiteModel[] {
    return this.items.filter(({ description }) => description === DeliverySiteType.ESTAFETA);
  }

  /** The office to propose: that of the post code, else the first. */
  getOfficeByPostCode(postCode: string): GeographicSiteModel {
    const office = this.getAllOffice().find(({ address }) => address.postcode === postCode);
    return office ?? this.firstOf(DeliverySiteType.ESTAFETA);
  }

  private firstOf(kind: DeliverySiteType): GeographicSiteModel {
    return this.items.find(({ description }) => description === kind) ?? new GeographicSiteModel();
  }
}
