import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

export interface ProductInventoryCharacteristicModel {
  readonly name: string;
  readonly value: string;
}

export class ProductInventoryCharacteristicListModel {
  private readonly characteristics: ProductInventoryCharacteristicModel[];

  constructor(json?: Json) {
    this.characteristics = readList(json, readRecord).map((characteristic) => ({
      name: readText(characteristic['name']),
      value: readText(characteristic['value']),
    }));
  }

  getAllCharacteristics(): readonly ProductInventoryCharacteristicModel[] {
    return this.characteristics;
  }

  getCharacteristicByName(name: string): ProductInventoryCharacteristicModel | undefined {
    return this.characteristics.find((characteristic) => characteristic.name === name);
  }
}
