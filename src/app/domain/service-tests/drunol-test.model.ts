import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** The tests of the platform Drunol, which answers with characteristics. */
export enum DrunolServiceTestId {
  PING = '101',
  RESET = '107',
  COVERAGE_MOBILE = '1001',
  /** The technical diagnosis of a line. */
  TDI = '1050',
}

interface ServiceTestCharacteristicModel {
  readonly name: string;
  readonly value: string;
}

const entityFields = [
  '@referredType',
  'id',
  'name',
  'description',
  'status',
  'ticketType',
  'ticketCategory',
  'creationDate',
  'expectedResolutionDate',
  'resolutionDate',
] as const;

/** An incident that touches the tested line or place. Editors choose among its fields by name. */
export type TestRelatedEntityModel = Readonly<
  Record<(typeof entityFields)[number], string> & Partial<Record<string, string>>
>;

function readEntity(json: Json): TestRelatedEntityModel {
  const entity = readRecord(json);
  return Object.fromEntries(entityFields.map((field) => [field, readText(entity[field])])) as TestRelatedEntityModel;
}

/** What a Drunol test has found. An error record in its place reads as a test that found nothing. */
export class DrunolServiceTestResponseModel {
  readonly characteristic: readonly ServiceTestCharacteristicModel[];
  readonly relatedEntity: readonly TestRelatedEntityModel[];

  constructor(json?: Json) {
    const test = 'code' in readRecord(json) ? {} : readRecord(json);
    this.characteristic = readList(test['characteristic'], readRecord).map((characteristic) => ({
      name: readText(characteristic['name']),
      value: readText(characteristic['value']),
    }));
    this.relatedEntity = readList(readRecord(test['relatedService'])['relatedEntity'], readEntity);
  }

  /** The platform writes its names in any case: ask in capitals. */
  getServiceTestCharacteristicByName(name: string): ServiceTestCharacteristicModel | undefined {
    return this.getServiceTestCharacteristicsByName(name).at(0);
  }

  getServiceTestCharacteristicsByName(name: string): ServiceTestCharacteristicModel[] {
    return this.characteristic.filter((characteristic) => characteristic.name.toUpperCase() === name);
  }
}
