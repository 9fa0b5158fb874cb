import { translateCode } from '../../src/app/features/address-component/tables/dwelling-codes';
import { Building } from './streets';

/** The codes of a dwelling within its building, in their order and widths in a GESCAL code. */
const widths = { bis: 1, bloque: 3, puerta: 2, letra: 1, escalera: 2, planta: 3, mano1: 4, mano2: 4 };

type DwellingCodes = Partial<Record<keyof typeof widths | 'aclarador' | 'huella', string>>;

/** The dwelling register's code of a street: eleven digits, which begin with the province's. */
export const arvatoStreetOf = ({ street }: Pick<Building, 'street'>): string => street.town.id + street.id.slice(-6);

export const arvato17Of = (building: Building): string =>
  arvatoStreetOf(building) + String(building.number).padStart(6);

/** As the register answers it: identifiers, codes, and a text for each code. */
export function dwellingOf(building: Building, codes: DwellingCodes) {
  const suffix = Object.entries(widths)
    .map(([field, width]) => (codes[field as keyof typeof widths] ?? '').padEnd(width))
    .join('');
  const texts = Object.fromEntries(Object.entries(codes).map(([field, code]) => [`${field}_TR`, code.trim()]));
  const { bloque = '', escalera = '', planta = '', mano1 = '' } = codes;
  return {
    ...codes,
    ...texts,
    bloque_TR: `${translateCode('BLOQUE', bloque.slice(0, 1)) ?? ''} ${bloque.slice(1).trim()}`.trim(),
    escalera_TR: translateCode('ESCALERA', escalera) ?? escalera.trim(),
    planta_TR: translateCode('PLANTA', planta) ?? planta.trim().replace(/^0+(?=\d)/, ''),
    mano1_TR: translateCode('MANO1', mano1) ?? mano1.trim(),
    dwellingId: `${building.arvato}${suffix.replaceAll(' ', '_')}`,
    gescal37: building.gescal && building.gescal + suffix,
    arvato17: arvato17Of(building),
  };
}

const floors = (count: number) => Array.from({ length: count }, (_, index) => String(index + 1).padStart(3, '0'));

const flats = (count: number, doors: string): DwellingCodes[] =>
  floors(count).flatMap((planta) => [...doors].map((mano2) => ({ planta, mano2, huella: 'FTTH' })));

/** Direct fibre goes up to the fourth floor; the shops and the floors above are served by another operator's network. */
function estate(): DwellingCodes[] {
  const homes = ['B 1', 'B 2'].flatMap((bloque) =>
    flats(6, 'ABC').map((flat) => ({ ...flat, bloque, huella: Number(flat.planta) > 4 ? 'NEBA' : 'FTTH' })),
  );
  const shop = { bloque: 'B 1', planta: 'BA ', mano1: 'LOCL', huella: 'NEBA' };
  return [...homes, { ...shop, aclarador: 'FARMACIA' }, { ...shop, mano2: '2', huella: '' }];
}

const layouts: Record<NonNullable<Building['layout']>, () => DwellingCodes[]> = {
  house: () => [{ huella: 'FTTH' }],
  estate,
  outsideFootprint: () => flats(2, 'AB').map((flat) => ({ ...flat, huella: '' })),
};

export const dwellingsOf = (building: Building) =>
  (building.layout ? layouts[building.layout]() : flats(4, 'AB')).map((codes) => dwellingOf(building, codes));
