import dayjs from 'dayjs';
import { createChartDays } from './chart-days';

const daysOf = (start: string, end: string, today: string, usage: [string, number][] = []) =>
  createChartDays(
    usage.map(([usageDate, traffic]) => ({ usageDate: dayjs(usageDate), traffic })),
    ...([dayjs(start), dayjs(end), dayjs(today)] as const),
  );

describe('days of the data chart', () => {
  it('adds up day by day until today', () => {
    const usage: [string, number][] = [
      ['2024-01-18T09:00', 1024],
      ['2024-01-16T23:30', 2048],
    ];
    const { labels, totals } = daysOf('2024-01-15', '2024-02-14', '2024-02-03T12:00', usage);
    expect(labels).toHaveLength(31);
    expect([labels[0], labels[19], labels[30]]).toEqual(['15 Ene', '3 Feb', '14 Feb']);
    expect(labels.filter(Boolean)).toHaveLength(3);
    expect(totals).toHaveLength(20);
    expect(totals.slice(0, 4)).toEqual([0, 2, 2, 3]);
  });

  it('fills a past period and names its ends only', () => {
    const { labels, totals } = daysOf('2023-12-15', '2024-01-14', '2024-02-03');
    expect(labels.filter(Boolean)).toEqual(['15 Dic', '14 Ene']);
    expect(totals).toHaveLength(31);
  });

  it('keeps the last day of a period in which the clocks change', () => {
    expect(daysOf('2024-03-15', '2024-04-14', '2024-05-01').labels.at(-1)).toBe('14 Abr');
    expect(daysOf('2024-10-15', '2024-11-14', '2024-12-01').labels).toHaveLength(31);
  });
});
