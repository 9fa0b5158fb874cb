import { Json, readList, readRecord, readTexts } from '@app/shell/json/read-json';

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

/** What a Drunol test has found. An error record in its place reads as a test that found nothing. */
export class DrunolServiceTestResponseModel {
  readonly characteristic: readonly ServiceTestCharacteristicModel[];
  readonly relatedEntity: readonly TestRelatedEntityModel[];

  constructor(json?: Json) {
    const test = 'code' in readRecord(json) ? {} : readRecord(json);
    this.characteristic = readList(test['characteristic'], (found) => readTexts(found, ['name', 'value']));
    this.relatedEntity = readList(readRecord(test['relatedService'])['relatedEntity'], (entity) =>
      readTexts(entity, entityFields),
    );
  }

  /** The platform writes its names in any case: ask in capitals. */
  getServiceTestCharacteristicByName(name: string): ServiceTestCharacteristicModel | undefined {
    return this.getServiceTestCharacteristicsByName(name).at(0);
  }

  getServiceTestCharacteristicsByName(name: string): ServiceTestCharacteristicModel[] {
    return this.characteristic.filter((characteristic) => characteristic.name.toUpperCase() === name);
  }
}
