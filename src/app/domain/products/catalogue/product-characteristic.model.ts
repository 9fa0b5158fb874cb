import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** Names of the characteristics that the app goes by. */
export enum ProductCharacteristicName {
  VISIBLE = 'VISIBLE',
  SWITCHABLE = 'DESACTIVABLE',
  GROUP = 'AGRUPACION',
  SPEED = 'VELOCIDAD',
  DATA = 'UMBRALDATOS',
  CALLS = 'UMBRALLLAMADAS',
}

class ProductSpecCharacteristicModel {
  readonly name: string;
  readonly value: string;
  readonly description: string;
  /** In a rate, the CRM id that the name stands for. */
  readonly wzqId: string;
  readonly wzqCategory: string;
  readonly wzqImagen: string;
  readonly wzqLargeDescription: string;
  /** The texts of "productSpecCharacteristicValue". */
  readonly values: readonly string[];

  constructor(json?: Json) {
    const characteristic = readRecord(json);
    this.name = readText(characteristic['name']);
    this.value = readText(characteristic['value']);
    this.description = readText(characteristic['description']);
    this.wzqId = readText(characteristic['wzqId']);
    this.wzqCategory = readText(characteristic['wzqCategory']);
    this.wzqImagen = readText(characteristic['wzqImagen']);
    this.wzqLargeDescription = readText(characteristic['wzqLargeDescription']);
    this.values = readList(characteristic['productSpecCharacteristicValue'], (value) =>
      readText(readRecord(value)['value']),
    );
  }
}

/** Of several characteristics with one name or id, only the first counts. */
export class ProductSpecCharacteristicListModel {
  private readonly characteristics: ProductSpecCharacteristicModel[];

  constructor(json?: Json) {
    this.characteristics = readList(json, (characteristic) => new ProductSpecCharacteristicModel(characteristic));
  }

  getAllProductSpecCharacteristic(): readonly ProductSpecCharacteristicModel[] {
    return this.characteristics;
  }

  findCharactByName(name: string): ProductSpecCharacteristicModel | undefined {
    return this.characteristics.find((characteristic) => characteristic.name === name);
  }

  /** The characteristic of that name, if it holds the value in whatever case. */
  findCharactByNameValue(name: string, value: string): ProductSpecCharacteristicModel | undefined {
    const characteristic = this.findCharactByName(name);
    return characteristic?.values.some((held) => held.toLowerCase() === value.toLowerCase())
      ? characteristic
      : undefined;
  }

  getCharactByWzqId(id: string): ProductSpecCharacteristicModel | undefined {
    return this.characteristics.find(({ wzqId }) => wzqId === id);
  }

  findCharactsByContainName(part: string): ProductSpecCharacteristicModel[] {
    return this.characteristics.filter(({ name }) => name.includes(part));
  }

  /** By its own value, not by those that it may take. */
  findCharactByValue(value: string): ProductSpecCharacteristicModel | undefined {
    return this.characteristics.find((characteristic) => characteristic.value === value);
  }

  getWzqImagen(): string {
    return this.characteristics.at(0)?.wzqImagen ?? '';
  }

  /** The characteristic of that name, or an empty one. */
  getProductSpechCaracteristicsByName(name: string): ProductSpecCharacteristicModel {
    return this.findCharactByName(name) ?? new ProductSpecCharacteristicModel();
  }
}
