import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { ProductInventoryCharacteristicListModel } from './inventory-characteristics.model';

/** A place or a party. */
interface ProvisionReferenceModel {
  readonly id: string;
  readonly name: string;
  readonly role: string;
}

interface ProvisionProductModel {
  /** Such as "ADSL", which stands for any fixed access. */
  readonly type: string;
  readonly name: string;
  readonly description: string;
  readonly productCharacteristics: ProductInventoryCharacteristicListModel;
}

/** One installation on a line. */
class ProvisionInventoryModel {
  readonly id: string;
  readonly startDate: string;
  readonly status: string;
  readonly places: readonly ProvisionReferenceModel[];
  readonly products: readonly ProvisionProductModel[];
  readonly productCharacteristics: ProductInventoryCharacteristicListModel;
  readonly relatedPartys: readonly ProvisionReferenceModel[];

  constructor(json?: Json) {
    const record = readRecord(json);
    this.id = readText(record['id']);
    this.startDate = readText(record['startDate']);
    this.status = readText(record['status']);
    this.places = readList(record['place'], readReference);
    this.products = readList(record['product'], readProduct);
    this.productCharacteristics = new ProductInventoryCharacteristicListModel(record['productCharacteristic']);
    this.relatedPartys = readList(record['relatedParty'], readReference);
  }

  getProductsByType(type: string): ProvisionProductModel[] {
    return this.products.filter((product) => product.type === type);
  }
}

function readReference(json: Json): ProvisionReferenceModel {
  const reference = readRecord(json);
  return { id: readText(reference['id']), name: readText(reference['name']), role: readText(reference['role']) };
}

function readProduct(json: Json): ProvisionProductModel {
  const product = readRecord(json);
  return {
    type: readText(product['@type']),
    name: readText(product['name']),
    description: readText(product['description']),
    productCharacteristics: new ProductInventoryCharacteristicListModel(product['productCharacteristic']),
  };
}

export class ProvisionInventoryListModel {
  private readonly records: ProvisionInventoryModel[];

  constructor(json?: Json) {
    this.records = readList(json, (record) => new ProvisionInventoryModel(record));
  }

  getAllActiveProductsInventories(): ProvisionInventoryModel[] {
    return this.records.filter(({ status }) => status === 'Activo');
  }
}
