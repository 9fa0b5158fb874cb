import { AddressField, AddressOptionModel } from '../address-field';

/** Rows written as "text:code", with commas between them. */
const table = (rows: string): AddressOptionModel[] =>
  rows.split(',').map((row) => {
    const [value, id] = row.trim().split(':');
    return { value, id };
  });

const series = (word: string, marks: readonly string[], codeOf: (mark: string) => string): AddressOptionModel[] =>
  marks.map((mark) => ({ value: `${word} ${mark}`, id: codeOf(mark) }));

const upTo = (last: number): string[] => Array.from({ length: last }, (_, index) => String(index + 1));

/** With their INE codes, and spelt as the address backend expects them. */
const provinces = table(`
  A Coruña:15, Alacant:03, Albacete:02, Almería:04, Araba:01, Asturies:33, Ávila:05, Badajoz:06, Barcelona:08,
  Bizkaia:48, Burgos:09, Cáceres:10, Cádiz:11, Cantabria:39, Castelló:12, Ceuta:51, Ciudad Real:13, Córdoba:14,
  Cuenca:16, Gipuzkoa:20, Girona:17, Granada:18, Guadalajara:19, Huelva:21, Huesca:22, Illes Balears:07, Jaén:23,
  La Rioja:26, Las Palmas:35, León:24, Lleida:25, Lugo:27, Madrid:28, Málaga:29, Melilla:52, Murcia:30, Navarra:31,
  Ourense:32, Palencia:34, Pontevedra:36, S.C.Tenerife:38, Salamanca:37, Segovia:40, Sevilla:41, Soria:42,
  Tarragona:43, Teruel:44, Toledo:45, Valencia:46, Valladolid:47, Zamora:49, Zaragoza:50`);

const blocks = table(`
  Bloque:B, Casa:C, Edificio:E, Garaje:G, Chalet:H, Pabellón:L, Nave:N, Parcela:P, Grupo:R, Sector:S, Torre:T, Zona:Z`);

const stairs = table('Izquierda:V, Derecha:W, Centro:X, Interior:Y, Exterior:Z');

const numberQualifiers = table(`
  Cuadruplicado:C, Bis:B, Duplicado:D, Kilómetro:K, Quintuplicado:Q, Triplicado:T, Kilómetro margen derecho:X,
  Kilómetro margen izquierdo:Y`);

const floors = [
  ...table(`
    Sin planta:SP, Altillo:AL, Almacén:AM, Atico:AT, Bajo:BA, Chalet:CH, Duplex:DU, Entresuelo:EN, Entreplanta:ET,
    Garaje:GA, Kiosko:KI, Local:LO, Nave:NA, Oficina:OF, Principal:PR, Puesto:PT, Sobreático:SA, Semisótano:SE,
    Sótano:SO, Sin Planta:SP`),
  ...series('Sótano', upTo(9), (number) => `S${number}`),
  ...table('Terraza:TE, Tienda:TI'),
  ...series('Planta', upTo(100), (number) => number.padStart(3, '0')),
];

const letters = [...'ABCDEFGHIJKLMNÑOPQRSTUVWXYZ'];
const lettersWithPairs = letters.flatMap((letter) => ({ C: ['C', 'CH'], L: ['L', 'LL'] })[letter] ?? [letter]);

/** A code has two characters: a mark of one gets the letter of its kind before it. */
const portals = [
  ...series('Portal', [...upTo(25), ...lettersWithPairs], (mark) => mark.padStart(2, 'O')),
  ...series('Puerta', [...upTo(9), ...letters], (mark) => `U${mark}`),
];

/** What there is to choose for each field. Towns and streets have no table: the backend searches them. */
export const addressTables: Partial<Record<AddressField, readonly AddressOptionModel[]>> = {
  [AddressField.PROVINCE]: provinces,
  [AddressField.BLOCK]: blocks,
  [AddressField.STAIR]: stairs,
  [AddressField.FLOOR]: floors,
  [AddressField.PORTAL]: portals,
  [AddressField.STATE_TYPE]: numberQualifiers,
};
