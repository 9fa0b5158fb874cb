/*
 * Checks the pure functions behind the dwelling filters, the order, the narrowing and the undoing
 * of choices, together with the table's page window. The dwellings are built from a few codes, and
 * narrow is called again with each new set of choices, as it keeps no state.
 */
import { readDwelling } from '../client/records';
import { pageWindow } from '../widgets/domq-table.component';
import { narrow, orderViviendas, withChoice } from './dwelling-filters';

/**
 * The plain codes may carry padding, while the _TR texts are trimmed, as with 'A   ' and 'A'.
 */
const flat = (planta: string, mano2 = '', bloque = '') =>
  readDwelling({ planta, planta_TR: planta.trim(), mano2, mano2_TR: mano2.trim(), bloque, bloque_TR: bloque });

it('orders dwellings and options with numbers by their value', () => {
  const dwellings = ['10', 'Principal', '', 'Bajo', '2'].map((floor) => flat(floor));
  // The missing floor is padded with º, which sorts like an o, between Bajo and Principal. Among
  // the options it is a dash and comes before the words.
  expect(orderViviendas(dwellings).map(({ planta }) => planta)).toEqual(['2', '10', 'Bajo', '', 'Principal']);
  expect(narrow(dwellings, {}).filters[0].options.map(({ name }) => name)).toEqual([
    '2',
    '10',
    '-',
    'Bajo',
    'Principal',
  ]);
});

it('asks only what tells dwellings apart, and forgets the choices after a changed one', () => {
  // Floor 1 leaves three dwellings, door A two of them, as its padding is ignored, and the block
  // then has to tell B 1 from B 2.
  const dwellings = [flat('1', 'A   ', 'B 1'), flat('1', 'A', 'B 2'), flat('1'), flat('2', 'A'), flat('2', 'B')];
  const choices = { planta: '1', mano2: 'A' };
  const waiting = narrow(dwellings, choices);
  expect(waiting.filters.filter(({ isBlank }) => !isBlank).map(({ label }) => label)).toEqual([
    'Planta',
    'Puerta',
    'Bloque',
  ]);
  expect(waiting.isSettled).toBe(false);
  expect(narrow(dwellings, { ...choices, bloque: 'B 2' })).toMatchObject({ left: [dwellings[1]], isSettled: true });
  expect(narrow(dwellings, withChoice(choices, 'mano2', '-'))).toMatchObject({ left: [dwellings[2]], isSettled: true });
  // Door A is forgotten with the old floor, so floor 2 waits between A and B again.
  expect(narrow(dwellings, withChoice(choices, 'planta', '2')).isSettled).toBe(false);
});

it.each([
  ['a house', flat(''), [], []],
  ['a house with a single door', flat('', 'A'), [], ['A']],
  ['the only flat on the list', flat('1', 'A', 'B 1'), [], ['1', 'A', 'B 1']],
  ['a flat without a letter', flat('2'), [flat('1')], ['2']],
  ['a whole building', flat(''), [flat('1', 'A')], ['-']],
])('settles on %s when all its codes are chosen, and not before', (_, dwelling, others, codes) => {
  // Each code answers the last filter returned, the one that waits. The building stays complete
  // even where the list is shorter, so the same codes are asked for in both walks.
  const walk = (listed: typeof others) => {
    let choices = {};
    for (const code of codes) {
      const { filters, isSettled } = narrow(listed, choices, [dwelling, ...others]);
      expect(isSettled).toBe(false);
      choices = withChoice(choices, filters.at(-1)!.field, code);
    }
    expect(narrow(listed, choices, [dwelling, ...others])).toMatchObject({ left: [dwelling], isSettled: true });
  };
  walk([dwelling, ...others]);
  // The list may leave out the neighbours.
  walk([dwelling]);
});

// Three pages with the current one in the middle, shifted at the ends: page 10 of 10 gives 8 to
// 10.
it.each([
  [3, 3, [1, 2, 3]],
  [2, 2, [1, 2]],
  [1, 10, [1, 2, 3]],
  [5, 10, [4, 5, 6]],
  [9, 10, [7, 8, 9]],
  [10, 10, [8, 9, 10]],
])('offers on page %i of %i the pages %j', (current, total, pages) => {
  expect(pageWindow(current, total)).toEqual(pages);
});
