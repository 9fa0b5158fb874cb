import { readDayFirstDate, readOptionalDate } from '../json/read-date';
import { AmountInput, formatAmount } from './amount.pipe';
import { cleanHtml } from './clean-html.pipe';
import { formatDate } from './dates';

describe('what the backend sends', () => {
  it.each<readonly [AmountInput, string]>([
    [1234.5, '1.234,50'],
    ['12.5', '12,50'],
    ['-1.234,5', '-1.234,50'],
    [0, '0,00'],
    ...[NaN, Infinity, '', 'No aplica', null, undefined].map((amount) => [amount, '-'] as const),
  ])('as the amount %j reads %s', (amount, text) => expect(formatAmount(amount)).toBe(text));

  it.each<readonly [string | undefined, string]>([
    ['05/03/2026', '5 marzo 00:00'],
    ['05-03-2026 15:07:09', '5 marzo 15:07'],
    ['2026-03-05', '5 marzo 00:00'],
    ['2026/03/05 08:30:00', '5 marzo 08:30'],
    ...['31/02/2026', '03/25/2026', 'No aplica', 'Plan 1', '', undefined].map((date) => [date, ''] as const),
  ])('as the date %j reads "%s"', (date, text) => {
    expect(formatDate(date, 'D MMMM HH:mm')).toBe(text);
    expect(!!readOptionalDate(date)).toBe(!!text);
  });

  it('is no day-first date when it begins with the year', () => expect(readDayFirstDate('2026-03-05')).toBeUndefined());

  it('as HTML keeps its formatting and loses what runs, asks or covers', () => {
    const html = '<p style="position:fixed" onclick="x()"><b>Cine</b></p><form><input></form><script>x()</script>';
    expect(cleanHtml(html)).toBe('<p><b>Cine</b></p>');
  });
});
