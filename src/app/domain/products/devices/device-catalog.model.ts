import { Json, JsonRecord, readFlag, readList, readRecord, readText, readTexts } from '@app/shell/json/read-json';
import { CatalogErrorModel } from '../catalog-error.model';

const MAIN_CHARACTERISTICS = 'mainCharacteristics';

/** This resource sends a single element without its list. */
const readEach = <T>(json: Json, read: (record: JsonRecord) => T): readonly T[] =>
  readList([json].flat(), readRecord).map(read);

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

const readAttachment = (json: JsonRecord) => readTexts(json, ['id', 'href', 'type', 'url']);
const readCategory = (json: JsonRecord) => readTexts(json, ['name', 'isRoot', 'description']);
const readValue = (json: JsonRecord) => readTexts(json, ['value', 'valueType']);

const readCharacteristic = (json: JsonRecord) => ({
  ...readTexts(json, ['name', 'wzqCharCategory']),
  configurable: readFlag(json['configurable']),
  characteristicAttachment: readEach(json['characteristicAttachment'], readAttachment),
  characteristicValue: readEach(json['characteristicValue'], readValue),
});

type DeviceCharacteristicModel = ReturnType<typeof readCharacteristic>;

/** Names and groups are found in whatever case. */
class DeviceCharacteristicListModel {
  readonly characteristic: readonly DeviceCharacteristicModel[];

  constructor(json?: Json) {
    this.characteristic = readEach(json, readCharacteristic);
  }

  findCharacteristicByWzqCharCategory(group: string): DeviceCharacteristicModel | undefined {
    return this.characteristic.find(({ wzqCharCategory }) => isSame(wzqCharCategory, group));
  }

  findCharacteristicByName(name: string): DeviceCharacteristicModel | undefined {
    return this.characteristic.find((characteristic) => isSame(characteristic.name, name));
  }

  filterMainsCharacteristic(): DeviceCharacteristicModel[] {
    return this.characteristic.filter(({ wzqCharCategory }) => isSame(wzqCharCategory, MAIN_CHARACTERISTICS));
  }

  /** The first value of that main characteristic; an empty one when the device has no such characteristic. */
  findCharacteristicValueByNameFilterMain(name: string): ReturnType<typeof readValue> | undefined {
    const found = this.filterMainsCharacteristic().find((characteristic) => isSame(characteristic.name, name));
    return found ? found.characteristicValue.at(0) : readValue({});
  }
}

const readSpecification = (json: JsonRecord) => ({
  ...readTexts(json, ['id', 'href', 'name', 'brand', 'description']),
  ...readTexts(json, ['wzqLargeDescription', 'wzqFullDescription', 'startDateTime']),
  validFor: readRecord(json['validFor']),
  attachment: readEach(json['attachment'], readAttachment),
  characteristic: new DeviceCharacteristicListModel(json['characteristic']),
});

const readPrice = (json: JsonRecord) => ({
  ...readTexts(json, ['name', 'description', 'priceType', 'price', 'currencyCode']),
  ...readTexts(json, ['dutyFreeAmount', 'taxIncludedAmount', 'taxRate']),
  // Only here does the backend write it with a capital.
  wzqTaxRateName: readText(json['WzqTaxRateName']),
  salesContextCharacteristic: readEach(json['salesContextCharacteristic'], (each) =>
    readTexts(each, ['name', 'value']),
  ),
  relatedProductOffering: readEach(json['relatedProductOffering'], (related) => ({
    ...readTexts(related, ['id', 'name', 'isBundle']),
    category: readEach(related['category'], readCategory),
  })),
});

const readRecommended = (json: JsonRecord) => ({
  ...readTexts(json, ['id', 'name']),
  category: readEach(json['category'], readCategory),
  productOfferingPrice: readEach(json['productOfferingPrice'], (price) =>
    // "taxIncudedAmount" is the backend's spelling.
    readTexts(price, [
      'name',
      'price',
      'currencyCode',
      'dutyFreeAmount',
      'taxIncudedAmount',
      'taxRate',
      'wzqTaxRateName',
    ]),
  ),
});

const readOffering = (json: JsonRecord) => ({
  ...readTexts(json, ['id', 'lifecycleStatus', 'description']),
  category: readEach(json['category'], readCategory),
  channel: readEach(json['channel'], (channel) => readTexts(channel, ['href', 'name', 'type'])),
  deviceOfferingPrice: readEach(json['deviceOfferingPrice'], readPrice),
  recommendedProductOffering: readEach(json['recommendedProductOffering'], readRecommended),
});

const readEntry = (json: JsonRecord) => ({
  deviceSpecification: readEach(json['deviceSpecification'], readSpecification),
  deviceOffering: readEach(json['deviceOffering'], readOffering),
  deviceStock: readEach(json['deviceStock'], (stock) => readTexts(stock, ['id', 'quantityInStock'])),
});

/** What a device is, what it costs and how many are left. */
type DeviceCatalogEntryModel = ReturnType<typeof readEntry>;

/** The answer is either a list of entries or an error. */
export class DeviceCatalogRootModel {
  readonly devicesCatalogRoot: readonly DeviceCatalogEntryModel[];
  readonly error: CatalogErrorModel;

  constructor(json?: Json) {
    this.devicesCatalogRoot = readList(json, readRecord).map(readEntry);
    this.error = new CatalogErrorModel(json);
  }

  getRootDevicesCatalog(): DeviceCatalogEntryModel | undefined {
    return this.devicesCatalogRoot[0];
  }
}
