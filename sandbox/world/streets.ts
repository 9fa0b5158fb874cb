/**
 * The one street register: of the address forms, the coverage test and the search of a new home. It holds the sample
 * customers' addresses. It imports nothing, so that code in the browser can read it too.
 */

export interface Position {
  lat: number;
  lng: number;
}

export interface Town {
  /** The INE code, which begins with that of the province. */
  id: string;
  name: string;
  province: string;
}

export interface Street {
  /** Twelve digits: how the GESCAL codes of its buildings begin. */
  id: string;
  town: Town;
  type: string;
  name: string;
  postCode: string;
  /** Its buildings are numbered from 1 up to this. */
  lastNumber: number;
  /** Where it begins; it runs east from there. */
  start: Position;
  /** What sets single buildings apart, by their number. */
  exceptions?: Record<number, Partial<Building>>;
}

export interface Building {
  street: Street;
  number: number;
  postCode: string;
  position: Position;
  arvato: string;
  /** Empty where no operator has registered the building yet. */
  gescal: string;
  /** Without it, four floors with two doors each. */
  layout?: 'house' | 'estate' | 'outsideFootprint';
  withoutCoverage?: boolean;
  withoutPanorama?: boolean;
}

const madrid: Town = { id: '28079', name: 'MADRID', province: 'MADRID' };
const alcala: Town = { id: '28005', name: 'ALCALÁ DE HENARES', province: 'MADRID' };
const alcobendas: Town = { id: '28006', name: 'ALCOBENDAS', province: 'MADRID' };
const getafe: Town = { id: '28065', name: 'GETAFE', province: 'MADRID' };
const valencia: Town = { id: '46250', name: 'VALENCIA', province: 'VALENCIA' };
const gandia: Town = { id: '46131', name: 'GANDIA', province: 'VALENCIA' };
const barcelona: Town = { id: '08019', name: 'BARCELONA', province: 'BARCELONA' };
const sevilla: Town = { id: '41091', name: 'SEVILLA', province: 'SEVILLA' };

const highStreet: Street['exceptions'] = {
  20: { layout: 'estate' },
  21: { withoutCoverage: true },
  22: { withoutPanorama: true },
  23: { layout: 'outsideFootprint' },
};

type Row = [Town, type: string, name: string, postCode: string, lastNumber: number, lat: number, lng: number];

const rows: [...Row, Street['exceptions']?][] = [
  [madrid, 'CALLE', 'DEL ALMENDRO', '28005', 30, 40.4123, -3.7115],
  [madrid, 'CALLE', 'MAYOR', '28013', 88, 40.4157, -3.7128, highStreet],
  [madrid, 'PLAZA', 'MAYOR', '28012', 35, 40.4152, -3.7085],
  [madrid, 'CALLE', 'DE ALCALÁ', '28014', 120, 40.4183, -3.7003, { 100: { postCode: '28009' } }],
  [madrid, 'PASEO', 'DE LAS ACACIAS', '28005', 70, 40.4024, -3.7102],
  [alcala, 'CALLE', 'MAYOR', '28801', 130, 40.4821, -3.3702],
  [alcobendas, 'AVENIDA', 'DE ESPAÑA', '28100', 52, 40.5459, -3.6447],
  [getafe, 'CALLE', 'MAYOR', '28901', 40, 40.3057, -3.7329],
  [
    getafe,
    'CAMINO',
    'DEL MOLINO',
    '28906',
    9,
    40.2951,
    -3.7102,
    { 0: { layout: 'house' }, 3: { layout: 'house' }, 9: { gescal: '' } },
  ],
  [valencia, 'AVENIDA', 'DEL PUERTO', '46023', 300, 39.4661, -0.3598],
  [valencia, 'CALLE', 'DE COLÓN', '46004', 86, 39.4679, -0.3752],
  [gandia, 'CALLE', 'MAYOR', '46701', 75, 38.9668, -0.1829],
  [barcelona, 'CALLE', 'DE MALLORCA', '08013', 450, 41.3952, 2.1421],
  [sevilla, 'CALLE', 'SIERPES', '41004', 90, 37.3911, -5.9962],
];

export const streets: Street[] = rows.map(([town, type, name, postCode, lastNumber, lat, lng, exceptions], index) => {
  const id = town.id + String(index + 1).padStart(7, '0');
  return { id, town, type, name, postCode, lastNumber, start: { lat, lng }, exceptions };
});

export const towns: Town[] = [...new Set(streets.map(({ town }) => town))];

/** People type without accents and in any case. */
export const plainName = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').trim().toUpperCase();

export function buildingAt(street: Street | undefined, typedNumber: string | number): Building | undefined {
  const number = Number(typedNumber);
  if (!street || !Number.isInteger(number)) {
    return undefined;
  }
  const exception = street.exceptions?.[number];
  if (!exception && (number < 1 || number > street.lastNumber)) {
    return undefined;
  }
  const gescal = street.id + String(number).padStart(5, '0');
  const position = { lat: street.start.lat, lng: Number((street.start.lng + number / 10_000).toFixed(4)) };
  return { street, number, postCode: street.postCode, position, arvato: `A${gescal}`, gescal, ...exception };
}

/** Number 0 stands for the buildings without a number. */
export const buildingsOf = (street: Street): Building[] =>
  Array.from({ length: street.lastNumber + 1 }, (_, number) => buildingAt(street, number) ?? []).flat();

/** The code of a dwelling begins with that of its building. */
export function buildingByGescal(gescal: string): Building | undefined {
  const street = streets.find(({ id }) => gescal.startsWith(id));
  return buildingAt(street, gescal.slice(12, 17));
}

/** The building of an address as the customer record or a form writes it. */
export function findBuilding(address: { city: string; streetType: string; streetName: string; streetNr: string }) {
  const wanted = plainName(`${address.city} ${address.streetType} ${address.streetName}`);
  const street = streets.find(({ town, type, name }) => plainName(`${town.name} ${type} ${name}`) === wanted);
  return buildingAt(street, address.streetNr);
}
