import { expect, it } from 'vitest';
import { ChangeRateCmsModel } from '../change-rate/change-rate.cms-model';
import { readLegacyRates } from './legacy-rates';

it('reads rate tables from texts, skips what is malformed and lets the later entry win', () => {
  const { tables, fiberOf } = readLegacyRates(
    new ChangeRateCmsModel().deserializeCmsData({
      fiberPackRates: 'F1:300 Mb:a-9,90#rota#b-12-3:foto/suelta/F2:1 Gb',
      compatibleFiberPackRates: 'F1:F9/F1:F2,F3/F2',
      fiberAgrupations: 'F1:10,11/F2:11/F3',
    }),
  );
  const prices = [
    { id: 'a', price: '9,90' },
    { id: 'b', price: '12' },
  ];
  expect(tables.cambioCaudal).toMatchObject([
    { id: 'F1', idAdditionalImage: 'foto', prices, availableRates: ['F2', 'F3'], fiberAgrupations: ['10', '11'] },
    { id: 'F2', name: '1 Gb', prices: [], availableRates: [] },
  ]);
  expect(tables.lineaPack).toEqual([]);
  expect(['10', '11', ''].map(fiberOf)).toEqual(['F1', 'F2', '']);
});
