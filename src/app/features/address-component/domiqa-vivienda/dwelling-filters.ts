import { DomiqaDwelling, DomiqaOption, DwellingField } from '../client/records';

/** Stands for an empty code. */
const DASH = '-';
const FILLER = 'º';

const chain: readonly { field: DwellingField; id: string; label: string }[] = [
  { field: 'planta', id: 'filterPlanta', label: 'Planta' },
  { field: 'mano2', id: 'filterMano2', label: 'Puerta' },
  { field: 'aclarador', id: 'filterAclarador', label: 'Local Empresa' },
  { field: 'bis', id: 'filterBis', label: 'Bis/duplicado' },
  { field: 'bloque', id: 'filterBloque', label: 'Bloque' },
  { field: 'puerta', id: 'filterPuerta', label: 'Portal' },
  { field: 'letra', id: 'filterLetra', label: 'Letra' },
  { field: 'escalera', id: 'filterEscalera', label: 'Escalera' },
  { field: 'mano1', id: 'filterMano1', label: 'Tipo Puerta' },
];

export type Choices = Readonly<Partial<Record<DwellingField, string>>>;

interface Filter {
  readonly field: DwellingField;
  readonly id: string;
  readonly label: string;
  readonly options: readonly DomiqaOption[];
  readonly value: string;
  /** None of the dwellings left has such a code. */
  readonly isBlank: boolean;
}

const isNumber = (text: string) => /^\d+$/.test(text);
const codeOf = (dwelling: DomiqaDwelling, field: DwellingField) => dwelling[field].trim() || DASH;

/** Numbers by their value before words; a part that is missing sorts among the words with "o". */
function columnForOrder(dwelling: DomiqaDwelling): string {
  const fit = (text: string, width: number) =>
    isNumber(text) ? text.padStart(width, '0') : text.padEnd(width, FILLER);
  const [blockType, blockNumber = ''] = dwelling.bloque_TR.split(' ');
  return [
    fit(dwelling.bis_TR, 26),
    fit(blockType, 8) + fit(blockNumber, 2),
    fit(dwelling.puerta_TR, 2),
    fit(dwelling.letra_TR, 1),
    fit(dwelling.escalera_TR, 20),
    fit(dwelling.planta_TR, 12),
    fit(dwelling.mano1_TR, 11),
    fit(dwelling.mano2_TR, 11),
  ].join(' ');
}

export const orderViviendas = (dwellings: readonly DomiqaDwelling[]): DomiqaDwelling[] =>
  dwellings
    .map((dwelling) => ({ dwelling, key: columnForOrder(dwelling) }))
    .sort((one, other) => one.key.localeCompare(other.key))
    .map(({ dwelling }) => dwelling);

function byName({ name: one }: DomiqaOption, { name: other }: DomiqaOption): number {
  if (isNumber(one) && isNumber(other)) return Number(one) - Number(other);
  return Number(isNumber(other)) - Number(isNumber(one)) || one.localeCompare(other);
}

function optionsOf(dwellings: readonly DomiqaDwelling[], field: DwellingField): DomiqaOption[] {
  const names = new Map(dwellings.map((dwelling) => [codeOf(dwelling, field), dwelling[`${field}_TR`].trim()]));
  return [...names].map(([value, name]) => ({ value, name: name || value })).sort(byName);
}

/**
 * Walks the chain up to the first filter that waits for a choice. The only dwelling left may still be a neighbour's, so
 * each of its codes is asked for. `building` also holds the dwellings that the list leaves out.
 */
export function narrow(dwellings: readonly DomiqaDwelling[], choices: Choices, building = dwellings) {
  const filters: Filter[] = [];
  let [left, candidates] = [dwellings, building];
  for (const link of chain) {
    const needsNone = candidates.every((dwelling) => codeOf(dwelling, link.field) === DASH);
    if (needsNone && left.length < (filters.length ? 2 : 1)) continue;
    const options = optionsOf(left, link.field);
    const chosen = needsNone ? options[0] : options.find(({ value }) => value === choices[link.field]);
    // The floor is never passed over: it holds the way to another address.
    filters.push({ ...link, options, value: chosen?.value ?? '', isBlank: needsNone && filters.length > 0 });
    if (!chosen) return { filters, left, isSettled: false };
    const fits = (dwelling: DomiqaDwelling) => codeOf(dwelling, link.field) === chosen.value;
    [left, candidates] = [left.filter(fits), candidates.filter(fits)];
  }
  return { filters, left, isSettled: true };
}

/** A choice undoes those after it. */
export function withChoice(choices: Choices, field: DwellingField, value: string): Choices {
  const earlier = chain.slice(
    0,
    chain.findIndex((link) => link.field === field),
  );
  return { ...Object.fromEntries(earlier.map((link) => [link.field, choices[link.field]])), [field]: value };
}

export const choicesLeadingTo = (dwelling: DomiqaDwelling): Choices =>
  Object.fromEntries(chain.map(({ field }) => [field, codeOf(dwelling, field)]));
