import { CvProductModel, CvProductPlaceModel } from '@app/customer/customer-view/cv-product.model';
import { capitalize } from '@app/shell/format/texts';
import { readRecord } from '@app/shell/json/read-json';

export interface DevicePlace {
  readonly address: string;
  readonly coordinates: unknown;
}

export interface InstalledPlace {
  readonly address: string;
  readonly gescal: string;
}

const FIXED_INTERNET = /FIBRA|ADSL|BANDA ANCHA/i;

/** A single letter, such as the "s" of a house without a number, stays as it is. */
const capitalizeStrings = (text: string) => (text.length > 1 ? text.split(' ').map(capitalize).join(' ').trim() : text);

function addressOf(place: CvProductPlaceModel): string {
  const { streetType, streetName, streetNr, postCode, city, stateOrProvince, country } = place;
  const parts = [
    `${capitalizeStrings(streetType)} ${capitalizeStrings(streetName)}`,
    capitalizeStrings(streetNr),
    `${postCode} ${capitalizeStrings(city)}`,
    capitalizeStrings(stateOrProvince),
    capitalizeStrings(country),
  ];
  return parts
    .map((part) => part.trim())
    .filter(Boolean)
    .join(', ');
}

function installationOf({ name, productCharacteristic, place }: CvProductModel): InstalledPlace | undefined {
  const places = place.getAllProductPlaces();
  const gescal = places
    .map(({ externalIdentifier }) => externalIdentifier.getProductCharacteristicByName('GESCAL37')?.value)
    .filter(Boolean)
    .at(-1);
  const isInstalled =
    FIXED_INTERNET.test(name) && productCharacteristic.getProductCharacteristicByName('DIR_INSTALACION');
  return isInstalled && gescal ? { address: addressOf(places[0]), gescal } : undefined;
}

/** Where the last of the customer's internet services is installed. */
export const getPlaceInstallService = (services: readonly CvProductModel[]): InstalledPlace | undefined =>
  services.map(installationOf).filter(Boolean).at(-1);

/** Reads the phone's answer, in which a part of the address that it doesn't know stands as "null". */
export function readDevicePlace(answer: string): DevicePlace | undefined {
  try {
    const { formattedAddress, coordinates } = readRecord(JSON.parse(answer));
    if (typeof formattedAddress !== 'string') return undefined;
    const parts = formattedAddress.replaceAll('null', '').split(',');
    const address = parts.filter((part) => part.trim()).join(',');
    return { address: address.trim(), coordinates };
  } catch {
    return undefined;
  }
}
