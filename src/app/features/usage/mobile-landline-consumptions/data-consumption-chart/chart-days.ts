import { Dayjs } from 'dayjs';
import { formatDate } from '@app/shell/format/dates';

export interface DataOfDay {
  usageDate: Dayjs;
  /** KB. */
  traffic: number;
}

export interface ChartDays {
  /** One for each day of the period; most are empty. */
  labels: string[];
  /** MB used up to and including each day; none for days to come. */
  totals: number[];
}

const dayKey = (date: Dayjs): string => date.format('YYYY-MM-DD');

/** 9 Dic */
const labelOf = (date: Dayjs): string => formatDate(date, 'D MMM').replace(/[a-z]/, (letter) => letter.toUpperCase());

/** Names the first day, the last one and today. Days are counted on the calendar: one has 23 hours a year. */
export function createChartDays(usage: DataOfDay[], start: Dayjs, end: Dayjs, today: Dayjs): ChartDays {
  const traffic = new Map<string, number>();
  for (const { usageDate, traffic: kilobytes } of usage)
    traffic.set(dayKey(usageDate), (traffic.get(dayKey(usageDate)) ?? 0) + kilobytes);

  const labels: string[] = [];
  const totals: number[] = [];
  let total = 0;
  for (let day = start.startOf('day'); !day.isAfter(end, 'day'); day = day.add(1, 'day')) {
    const isNamed = [start, end, today].some((named) => named.isSame(day, 'day'));
    labels.push(isNamed ? labelOf(day) : '');
    if (day.isAfter(today)) continue;
    total += (traffic.get(dayKey(day)) ?? 0) / 1024;
    totals.push(total);
  }
  return { labels, totals };
}
