import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** A named value: what the backend tells of a customer or product beyond the fields that all have. */
export interface CvCharacteristicModel {
  readonly name: string;
  readonly value: string;
}

export function readCharacteristic(json: Json): CvCharacteristicModel {
  const characteristic = readRecord(json);
  return { name: readText(characteristic['name']), value: readText(characteristic['value']) };
}

export class CvCharacteristicListModel {
  private readonly characteristics: CvCharacteristicModel[];

  constructor(json?: Json) {
    this.characteristics = readList(json, readCharacteristic);
  }

  getAllCharacteristics(): CvCharacteristicModel[] {
    return this.characteristics;
  }

  getCharacteristicByName(name: string): CvCharacteristicModel | undefined {
    return this.characteristics.find((characteristic) => characteristic.name === name);
  }
}

/** What the device of an instalment sale says of itself. */
export enum DeviceCharacteristicName {
  IMEI = 'IMEI',
  SERIAL_NUMBER = 'NUM_SERIE_EQUIPO',
  BRAND_MODEL_TEAM_COLOR = 'MARCA_MODELO_COLOR_EQUIPO',
}

export class ProductCharacteristicListModel {
  readonly allProductCharacteristics: CvCharacteristicModel[];

  constructor(json?: Json) {
    this.allProductCharacteristics = readList(json, readCharacteristic);
  }

  getAllProductCharacteristics(): CvCharacteristicModel[] {
    return this.allProductCharacteristics;
  }

  getProductCharacteristicByName(name: string): CvCharacteristicModel | undefined {
    return this.allProductCharacteristics.find((characteristic) => characteristic.name === name);
  }

  getProductCharacteristicByNameAndvalue(name: string, value: string): CvCharacteristicModel | undefined {
    return this.allProductCharacteristics.find(
      (characteristic) => characteristic.name === name && characteristic.value === value,
    );
  }

  findMobilePhoneNumberCharact(): CvCharacteristicModel | undefined {
    return this.findNumber('TELEFONO_MOVIL', /^[67]/);
  }

  findLandLineNumberCharact(): CvCharacteristicModel | undefined {
    return this.findNumber('TELEFONO_FIJO', /^[98]/);
  }

  /** Broadband over the mobile network: a fixed line with a mobile number. */
  findBroadBandNumberCharact(): CvCharacteristicModel | undefined {
    return this.findNumber('TELEFONO_FIJO', /^[67]/);
  }

  private findNumber(name: string, start: RegExp): CvCharacteristicModel | undefined {
    return this.allProductCharacteristics.find(
      (characteristic) => characteristic.name === name && start.test(characteristic.value),
    );
  }
}
