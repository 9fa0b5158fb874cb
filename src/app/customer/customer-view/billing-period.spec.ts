/*
 * Sets a fake clock to chosen moments and checks which billing period they fall in and how many
 * days of a period are left. The real clock is put back after each test, so that no other test
 * inherits the date.
 */
import dayjs from 'dayjs';
import { afterEach, beforeEach, vi } from 'vitest';
import { CvBillingPeriodModel, getCurrentBillingCyclePeriod, getPreviousBillingCyclePeriod } from './billing-period';

describe('billing periods', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // With a cycle from day 22, 19 March still belongs to the period begun on 22 February, and
  // midnight on 22 March opens the next one. An empty cycle starts on day 1.
  const cases: [today: string, cycle: string, current: string, previous: string][] = [
    ['2025-03-19T10:00+01:00', 'CICLO_22', '22-02-25 21-03-25', '22-01-25 21-02-25'],
    ['2025-03-22T00:00+01:00', 'CICLO_22', '22-03-25 21-04-25', '22-02-25 21-03-25'],
    ['2025-01-01T09:00+01:00', 'CICLO_1', '01-01-25 31-01-25', '01-12-24 31-12-24'],
    ['2025-01-07T23:59+01:00', 'CICLO_8', '08-12-24 07-01-25', '08-11-24 07-12-24'],
    ['2025-02-10T12:00+01:00', '', '01-02-25 28-02-25', '01-01-25 31-01-25'],
    // The first of July in summer time, and in Tokyo a day later than in Madrid.
    ['2025-07-01T00:30+02:00', 'CICLO_1', '01-07-25 31-07-25', '01-06-25 30-06-25'],
    ['2025-07-08T06:00+09:00', 'CICLO_8', '08-06-25 07-07-25', '08-05-25 07-06-25'],
  ];
  it.each(cases)('on %s with %s', (today, cycle, current, previous) => {
    // Both functions take today from the clock when called, so it has to be set before them.
    vi.setSystemTime(new Date(today));
    const periods = [getCurrentBillingCyclePeriod(cycle), getPreviousBillingCyclePeriod(cycle)];
    const texts = periods.map((period) =>
      [period.startDate, period.endDate].map((date) => period.formatBillingCycle(date)).join(' '),
    );
    expect(texts).toEqual([current, previous]);
  });

  // The last day counts in full: 30 March to 8 April makes 9. On 1 March the period hasn't begun,
  // and 7 days remain until it does.
  it.each([
    ['2025-03-08T00:00', 31],
    ['2025-03-30T23:00', 9],
    ['2025-04-07T23:59', 1],
    ['2025-04-08T00:00', 0],
    ['2025-03-01T12:00', 7],
  ])('on %s, %i days of 8 March to 7 April are left', (today, left) => {
    vi.setSystemTime(new Date(today));
    const period = new CvBillingPeriodModel(dayjs('2025-03-08'), dayjs('2025-04-07'));
    expect(period.getDaysLeftToEndBillingCycle()).toBe(left);
  });
});
