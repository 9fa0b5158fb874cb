import { billJson } from '@testing/bills';
import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { createChartBars, windowStartFor } from './chart-bars';

const barsOf = (...bills: [month: string, amount: number][]) =>
  createChartBars(bills.map(([month, amount]) => new CustomerBillModel(billJson(month, amount))));

describe('the bars of the chart', () => {
  it('go back month by month before the first bill, and keep a bar for a refund', () => {
    const bars = barsOf(['2024-03', 30], ['2024-02', -5]);
    expect(bars).toHaveLength(12);
    expect(bars.slice(-4).map(({ invoiceId, label, amount, height }) => [invoiceId, label, amount, height])).toEqual([
      ['', 'Dic.23', 0, 0],
      ['', 'Ene.24', 0, 0],
      ['2024-02', 'Feb.24', -5, 1 / 50],
      ['2024-03', 'Mar.24', 30, 30 / 50],
    ]);
  });

  it.each([
    ['2024-12', 6],
    ['2024-07', 1],
    ['2024-04', 3],
    ['2019-01', 6],
  ])('show the bill %s in the window from %i on', (id, start) => {
    const year = Array.from({ length: 12 }, (_, back) => `2024-${String(12 - back).padStart(2, '0')}`);
    expect(windowStartFor(barsOf(...year.map((month): [string, number] => [month, 20])), id)).toBe(start);
  });
});
