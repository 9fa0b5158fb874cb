import { DomiqaOption } from '../client/records';

/** Rows written as "code:text", with commas between them. */
const table = (rows: string): DomiqaOption[] =>
  rows.split(',').map((row) => {
    const [value, name] = row.trim().split(':');
    return { value, name };
  });

const selfNamed = (marks: string): DomiqaOption[] => [...marks].map((mark) => ({ value: mark, name: mark }));

const levels = (letter: string, word: string): DomiqaOption[] =>
  [...'123456789'].map((digit) => ({ value: letter + digit, name: `${word} ${digit}` }));

export const BisOptions = table(`
  B:Bis, C:Cuadruplicado, D:Duplicado, K:Kilómetro, X:Kilómetro margen derecho, Y:Kilómetro margen izquierdo,
  Q:Quintuplicado, T:Triplicado`);

export const BlockTypeOptions = table(`
  A:Almacén, B:Bloque, C:Casa, E:Edificio, F:Estación, G:Garaje, H:Chalet, L:Pabellón, N:Nave, P:Parcela, R:Grupo,
  S:Sector, T:Torre, Z:Zona`);

export const DoorTypeOptions = table(`
  APTO:Apartamento, CTRO:Centro, DCHA:Derecha, DPCH:Despacho, EXT:Exterior, HABI:Habitación, INT:Interior,
  IZDA:Izquierda, LOCL:Local, OFIC:Oficina, PTO:Puesto, TDA:Tienda`);

const stairSides = table('V:Izquierda, W:Derecha, X:Centro, Y:Interior, Z:Exterior');

export const StairOptions = [...stairSides, ...selfNamed('ABCDEFGHIJKLMNÑOPQRSTU0123456789')];

const floors = [
  ...table(`
    AL:Altillo, AM:Almacén, AS:Ascensor, AT:Ático, BA:Bajo, BU:Bungalow, CH:Chalet, DU:Dúplex, EN:Entresuelo,
    ET:Entreplanta, GA:Garaje, KI:Kiosco, MO:Módulo, LO:Local, NA:Nave, OF:Oficina, PR:Principal, PT:Puesto,
    SA:Sobreático, SE:Semisótano, SO:Sótano, SS:Semisótano`),
  ...levels('S', 'Sótano'),
  ...table('TE:Terraza, TI:Tienda'),
  ...levels('X', 'Semisótano'),
];

/** Where the creation form's list differs from the translations. */
const floorsInForm: Record<string, DomiqaOption[]> = {
  AT: table('AT:Atico'),
  MO: table('MO:Modulo'),
  SS: table('SP:SIN PLANTA, SS:Semisótano OLD'),
};

export const FloorTypeOptions = floors.flatMap((floor) => floorsInForm[floor.value] ?? [floor]);

const CodeTranslationTable = {
  BIS: BisOptions,
  BLOQUE: BlockTypeOptions,
  ESCALERA: [...stairSides, ...selfNamed('ABCDEFGHI123456789JKLMNOPQRST')],
  PLANTA: floors,
  MANO1: DoorTypeOptions,
  FINCA: table('O:Portal, U:Puerta'),
};

export const translateCode = (campo: keyof typeof CodeTranslationTable, code: string): string | undefined =>
  CodeTranslationTable[campo].find(({ value }) => value === code.trim().toUpperCase())?.name;
