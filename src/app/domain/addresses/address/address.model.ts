import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** The code of an address in one coding system. */
interface AddressExternalIdModel {
  readonly refId: string;
  readonly externalId: string;
}

/** A town, a street or a building, as the address backend answers it. */
export interface AddressModel {
  readonly wzqAddressExternalId: readonly AddressExternalIdModel[];
  /** The backend is sure that this is the address that was meant. */
  readonly isExact: boolean;
  readonly streetNr: string;
  readonly streetName: string;
  readonly streetType: string;
  readonly postCode: string;
  readonly locality: string;
  readonly city: string;
  readonly stateOrProvince: string;
}

/** A building's address, as the form tells it and the backend checks it. */
export interface StreetAddress {
  readonly province: string;
  readonly locality: string;
  readonly street: string;
  readonly streetType: string;
  readonly number: string;
  readonly postCode?: string;
}

export interface AddressCheckResult extends StreetAddress {
  readonly postCode: string;
  readonly arvato: string | null;
}

export interface AddressCoordinates {
  readonly longitude: string | null;
  readonly latitude: string | null;
}

function readExternalId(json: Json): AddressExternalIdModel {
  const code = readRecord(json);
  return { refId: readText(code['refId']), externalId: readText(code['externalId']) };
}

function readAddress(json: Json): AddressModel {
  const address = readRecord(json);
  return {
    wzqAddressExternalId: readList(address['wzqAddressExternalId'], readExternalId),
    isExact: address['wzqAccuracy'] === '0',
    streetNr: readText(address['streetNr']),
    streetName: readText(address['streetName']),
    streetType: readText(address['streetType']),
    postCode: readText(address['postCode']),
    locality: readText(address['locality']),
    city: readText(address['city']),
    stateOrProvince: readText(address['stateOrProvince']),
  };
}

export const readAddresses = (json: Json): AddressModel[] => readList(json, readAddress);

/** Of the candidates in an answer, the exact one, or else the first. */
export function readNormalisedAddress(json: Json): AddressModel | undefined {
  const addresses = readAddresses(json);
  return addresses.find(({ isExact }) => isExact) ?? addresses[0];
}

export const externalIdOf = (
  address: AddressModel | undefined,
  system: 'COORD_X' | 'COORD_Y' | 'gescal' | 'ARVATO',
): string | null => address?.wzqAddressExternalId.find(({ refId }) => refId === system)?.externalId ?? null;
