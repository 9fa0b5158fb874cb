import {
  DomiqaSelectedAddressModel,
  MISSING,
  UrbanPropertyAddress,
} from '../address-component/client/selected-address.model';
import { CoverageQuestion } from './coverage/product-qualification.provider';

/** A value of the selected address, with both of its marks for "none" made an empty text. */
export const valueOf = (text: string | null | undefined): string => (text === MISSING ? '' : (text ?? ''));

/** Nothing for the empty selection, which has no identifier at all. */
export function coverageQuestionOf({
  externalIdentifier,
  postCode,
  streetNr,
}: UrbanPropertyAddress): CoverageQuestion | undefined {
  if (!externalIdentifier.some(({ value }) => valueOf(value))) return undefined;
  const identifier = (wanted: string) => valueOf(externalIdentifier.find(({ name }) => name === wanted)?.value);
  return {
    postCode: valueOf(postCode),
    codViaC: identifier('codViaC'),
    streetNr: valueOf(streetNr),
    gescal: identifier('gescal37'),
  };
}

/** On one line. The dwelling stands in words where the register has them: "PLANTA BAJO", not "PLANTA BA". */
export function formatNewAddress({
  wzqGeographicAddress: [address],
  wzqGeographicAddressTR: words,
}: DomiqaSelectedAddressModel): string {
  const flat = address.geographicSubAddress.at(0);
  const pieces: [before: string, value: string | null | undefined, after: string][] = [
    ['', address.streetType, ''],
    ['', address.streetName, ''],
    ['Nº ', `${valueOf(address.streetNr)} ${words.bis_TR}`, ','],
    ['', words.bloque_TR || flat?.subUnitType, ''],
    ['PORTAL ', words.puerta_TR || flat?.buildingName, ''],
    ['', words.letra_TR || flat?.buildingNameSuffix, ''],
    ['ESC ', words.escalera_TR || flat?.stairCase, ','],
    ['PLANTA ', words.planta_TR || flat?.levelNumber, ','],
    ['', words.mano1_TR || flat?.doorType, ''],
    ['', words.mano2_TR || flat?.door, ','],
    ['', address.postCode, ''],
    ['', address.city, ''],
    ['(', address.country, ')'],
  ];
  return pieces
    .map(([before, value, after]) => [before, valueOf(value).trim().toUpperCase(), after])
    .filter(([, value]) => value)
    .map((piece) => piece.join(''))
    .join(' ');
}
