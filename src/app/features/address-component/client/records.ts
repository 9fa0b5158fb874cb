import { Json, readFlag, readNumber, readRecord, readText, readTexts } from '@app/shell/json/read-json';

export interface DomiqaOption {
  readonly value: string;
  readonly name: string;
}

export interface StreetOption extends DomiqaOption {
  /** The group of its type, and the type's word. */
  readonly tipoViaG: number;
  readonly tipoVia: string;
}

function readOptionalNumber(value: unknown): number | undefined {
  const number = readNumber(value, NaN);
  return Number.isNaN(number) ? undefined : number;
}

export function readChannelConfig(json: Json, canal: string) {
  const data = readRecord(json);
  return {
    canal,
    /** "COMPLETO", "FAST" or "GUIADO". */
    formulario_alternativo: readText(data['formulario_alternativo'], 'COMPLETO'),
    ver_street_view: readFlag(data['ver_street_view'], 'true'),
    ver_codigos: readFlag(data['ver_codigos'], 'true'),
    ver_catastro: readFlag(data['ver_catastro'], 'true'),
    longitud_latitud: readFlag(data['longitud_latitud'], 'true'),
    crear_vivienda: readFlag(data['crear_vivienda'], 'true'),
    /** The fast search's hint: markup, shown above so many characters or after so many seconds. */
    texto_form_alt_guiado_fast: readText(data['texto_form_alt_guiado_fast']),
    num_caracteres_form_alt_guiado_fast: readNumber(data['num_caracteres_form_alt_guiado_fast']),
    tiempo_espera_form_alt_guiado_fast: readNumber(data['tiempo_espera_form_alt_guiado_fast']),
  };
}

export type DomiqaChannelConfig = Readonly<ReturnType<typeof readChannelConfig>>;

const addressNames = ['municipio', 'poblacion', 'tipoVia', 'via', 'codPostal'] as const;
const streetCodes = ['codVia', 'codMun', 'codPob', 'codViaArvato', 'codViaGescal', 'codViaINE', 'codViaC'] as const;
const buildingCodes = ['codViaArvato17', 'codViaGescal17', 'refCatastral', 'codCatastro', 'dstCensal'] as const;

export function readAddress(json: Json, provincia: string, errorCode: number) {
  const entry = readRecord(json);
  return {
    ...readTexts(entry, [...addressNames, ...streetCodes, ...buildingCodes]),
    /** A name, or the code where the guided search found the address. */
    provincia,
    /** 0 for a building without a number. */
    numero: readOptionalNumber(entry['numero']),
    numInmuebles: readOptionalNumber(entry['numInmuebles']),
    numViviendas: readOptionalNumber(entry['numViviendas']),
    numLocales: readNumber(entry['numLocales']),
    superficie: readNumber(entry['superficie']),
    latitud: readNumber(entry['coordY']),
    longitud: readNumber(entry['coordX']),
    errorCode,
  };
}

/** One street number of the register. */
export type DomiqaAddressRecord = Readonly<ReturnType<typeof readAddress>>;

/** Each has a code, and a text under its name with "_TR". `puerta` is the entrance, `mano2` the door. */
const dwellingFields = [
  'bis',
  'bloque',
  'puerta',
  'letra',
  'escalera',
  'planta',
  'mano1',
  'mano2',
  'aclarador',
] as const;

export type DwellingField = (typeof dwellingFields)[number];

/** `huella` is "FTTH" for direct fibre, another word elsewhere in the footprint, and empty outside it. */
export type DomiqaDwelling = Readonly<
  Record<DwellingField | `${DwellingField}_TR` | 'dwellingId' | 'gescal37' | 'arvato17' | 'huella', string>
>;

export const readDwelling = (json: Json): DomiqaDwelling =>
  readTexts(json, [
    ...dwellingFields,
    ...dwellingFields.map((field) => `${field}_TR` as const),
    ...(['dwellingId', 'gescal37', 'arvato17', 'huella'] as const),
  ]);
