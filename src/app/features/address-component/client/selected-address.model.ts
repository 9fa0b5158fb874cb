import type { PlaceInfo } from '@app/device/maps/places';
import { ProvinceTable } from '@app/domain/addresses/provinces';
import { DomiqaAddressRecord, DomiqaDwelling } from './records';

/** Host pages know this text for a missing value in some fields, and a true null in others. */
export const MISSING = 'null';

interface Selection {
  address: DomiqaAddressRecord;
  dwelling: DomiqaDwelling;
  googleInfo: PlaceInfo | null;
  cobertura: boolean | null;
  /** The town's code; empty when the register knows none. */
  codPobC: string;
}

function stateOrProvince({ provincia }: DomiqaAddressRecord): string | null {
  if (!provincia) return null;
  return ProvinceTable.find(({ name }) => name === provincia.normalize())?.formattedName ?? provincia;
}

function wzqIneCityCode({ codMun }: DomiqaAddressRecord): string | null {
  if (!Number(codMun)) return null;
  return codMun.length === 4 ? `0${codMun}` : codMun;
}

const numViviendas = ({ numViviendas = -1 }: DomiqaAddressRecord) => (numViviendas >= 0 ? String(numViviendas) : null);

function externalIdentifiers({ address, dwelling, codPobC }: Partial<Selection>) {
  const identifiers: Record<string, string | null> = {
    wzqAddressId: address?.codViaArvato17 || MISSING,
    wzqINECityCode: address ? wzqIneCityCode(address) : MISSING,
    wzqINESingularEntity: address?.codPob.slice(0, 9) || MISSING,
    wzqINEStreetCode: address?.codViaINE || MISSING,
    wzqINEDistrict: address?.dstCensal || MISSING,
    numViviendas: address ? numViviendas(address) : MISSING,
    codViaC: address?.codViaC || MISSING,
    ...(dwelling && { gescal37: dwelling.gescal37 }),
    ...(codPobC && { codPobC }),
  };
  return Object.entries(identifiers).map(([name, value]) => ({ name, value }));
}

const subAddress = (dwelling?: DomiqaDwelling) => ({
  type: 'GeographicSubAddress',
  status: 'validated',
  id: null,
  name: null,
  href: null,
  subUnitType: dwelling?.bloque || null,
  subUnitNumber: dwelling?.bloque || null,
  levelType: null,
  buildingName: dwelling?.puerta || null,
  buildingNameSuffix: dwelling?.letra || null,
  stairCase: dwelling?.escalera || null,
  levelNumber: dwelling?.planta || null,
  doorType: dwelling?.mano1 ? dwelling.mano1.padEnd(4) : null,
  door: dwelling?.mano2 ? dwelling.mano2.padEnd(4) : null,
});

function geographicAddress(selection: Partial<Selection>) {
  const { address, dwelling } = selection;
  return {
    type: 'UrbanPropertyAddress',
    status: 'validated',
    id: null,
    wzqDwelingId: dwelling?.dwellingId || MISSING,
    externalIdentifier: externalIdentifiers(selection),
    href: null,
    streetNr: address?.numero?.toString() ?? null,
    streetNrSuffix: dwelling?.bis || null,
    streetNrLast: null,
    streetNrLastSuffix: null,
    streetName: address?.via || MISSING,
    streetType: address?.tipoVia || MISSING,
    streetSuffix: null,
    postCode: address?.codPostal || MISSING,
    locality: null,
    city: address?.municipio || MISSING,
    stateOrProvince: address ? stateOrProvince(address) : MISSING,
    country: 'ESP',
    geographicSubAddress: [subAddress(dwelling)],
  };
}

export type UrbanPropertyAddress = ReturnType<typeof geographicAddress>;

const translations = [
  'bis_TR',
  'bloque_TR',
  'puerta_TR',
  'letra_TR',
  'escalera_TR',
  'planta_TR',
  'mano1_TR',
  'mano2_TR',
] as const;

type TranslatedTexts = Record<(typeof translations)[number], string>;

/** The detail of `addrselected`. Made of nothing, it says that the selection is withdrawn. */
export class DomiqaSelectedAddressModel {
  readonly cobertura: boolean | null;
  readonly googleInfo: PlaceInfo | null;
  readonly wzqGeographicAddress: readonly UrbanPropertyAddress[];
  readonly wzqGeographicAddressTR: TranslatedTexts;

  constructor(selection: Partial<Selection> = {}) {
    this.cobertura = selection.cobertura ?? null;
    this.googleInfo = selection.googleInfo ?? null;
    this.wzqGeographicAddress = [geographicAddress(selection)];
    const texts = translations.map((name) => [name, selection.dwelling?.[name] ?? '']);
    this.wzqGeographicAddressTR = Object.fromEntries(texts) as TranslatedTexts;
  }
}
