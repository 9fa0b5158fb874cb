import dayjs, { Dayjs } from 'dayjs';
import { readDayFirstDate } from '@app/shell/json/read-date';

/** From the day on which a billing cycle starts to the day before the next one. */
export class CvBillingPeriodModel {
  constructor(
    readonly startDate: Dayjs = dayjs(),
    readonly endDate: Dayjs = dayjs(),
  ) {}

  /** As requests write a date. */
  toString(date = this.startDate): string {
    return date.format('YYYY-MM-DD');
  }

  /** As screens write a date. */
  formatBillingCycle(date: Dayjs): string {
    return date.format('DD-MM-YY');
  }

  /** Today counts. While the period has yet to begin, they are the days until then. */
  getDaysLeftToEndBillingCycle(): number {
    const today = dayjs().startOf('day');
    const end = this.startDate.isAfter(dayjs()) ? this.startDate : this.endDate.add(1, 'day');
    return Math.max(end.startOf('day').diff(today, 'day'), 0);
  }
}

/** Cycles begin at midnight there. Begun by a phone's clock in Tokyo, a period would be empty all morning. */
const todayInMadrid = () => dayjs(readDayFirstDate(new Date().toLocaleDateString('es', { timeZone: 'Europe/Madrid' })));

/** The period that a day is in, for a cycle such as "CICLO_15". Without a cycle it is the calendar month. */
export function getCurrentBillingCyclePeriod(cycle: string, today = todayInMadrid()): CvBillingPeriodModel {
  const day = Number(cycle.split('_')[1]) || 1;
  const thisMonth = today.startOf('day').date(day);
  return periodFrom(thisMonth.isAfter(today) ? thisMonth.subtract(1, 'month') : thisMonth);
}

export const getPreviousBillingCyclePeriod = (cycle: string): CvBillingPeriodModel =>
  periodFrom(getCurrentBillingCyclePeriod(cycle).startDate.subtract(1, 'month'));

const periodFrom = (start: Dayjs) => new CvBillingPeriodModel(start, start.add(1, 'month').subtract(1, 'day'));
