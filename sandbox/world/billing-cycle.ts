import { Account } from './customer';
import { addDays, addMonths } from './dates';

const cycles: Account['cycle'][] = [1, 8, 15, 22];

/** The first day of the period that the date falls in. */
export function periodStart(cycle: Account['cycle'], date: Date): Date {
  const start = new Date(date.getFullYear(), date.getMonth(), cycle);
  return start > date ? addMonths(start, -1) : start;
}

/** The cycle whose period has run longest, so that there is always some usage to look at. */
export function fullestCycle(date: Date): Account['cycle'] {
  return cycles.reduce((best, cycle) => (periodStart(cycle, date) < periodStart(best, date) ? cycle : best));
}

export function periodEnd(start: Date): Date {
  return addDays(addMonths(start, 1), -1);
}
