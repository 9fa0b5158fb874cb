import dayjs from 'dayjs';
import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { formatDate } from '@app/shell/format/dates';
import { monthYear, shortMonth } from '../bill-texts';

const POSITIONS = 12;
export const VISIBLE_BARS = 6;
export const NEWEST_WINDOW = POSITIONS - VISIBLE_BARS;

export interface ChartBar {
  /** Empty for a month before the first bill. */
  invoiceId: string;
  /** "Mar.24" */
  label: string;
  /** "Marzo 2024" */
  title: string;
  amount: number;
  /** As a share of the axis, from 0 to 1. */
  height: number;
}

/** Leaves room above the highest bar, the more the wider the amounts spread. */
function suggestedMax(heights: number[]): number {
  const top = Math.max(...heights);
  const range = top - Math.min(...heights);
  if (range >= 900) return top + 200;
  return top + (range >= 90 ? 100 : 20);
}

/** Twelve bars, the oldest first, out of at most twelve bills, the newest first. */
export function createChartBars(bills: readonly CustomerBillModel[]): ChartBar[] {
  const oldest = bills.at(-1)?.billingPeriod.endDateTime;
  if (!oldest) return [];
  const months = Array.from({ length: POSITIONS }, (_, back) => {
    const bill = bills.at(back);
    const amount = bill?.amountDue.value ?? 0;
    const monthsBeforeOldest = back - bills.length + 1;
    const date = bill?.billingPeriod.endDateTime ?? dayjs(oldest).subtract(monthsBeforeOldest, 'month').toDate();
    // A bill of nothing or of an unknown amount, or a refund, is still a bar to tap.
    return { invoiceId: bill?.id ?? '', date, amount, drawn: bill && !(amount > 0) ? 1 : amount };
  }).reverse();
  const axisTop = suggestedMax(months.map(({ drawn }) => drawn));
  return months.map(({ invoiceId, date, amount, drawn }) => ({
    invoiceId,
    label: `${shortMonth(date.getMonth())}.${formatDate(date, 'YY')}`,
    title: monthYear(date),
    amount,
    height: drawn / axisTop,
  }));
}

/** The first position of the window that shows this bill; that of the newest window when the chart lacks it. */
export function windowStartFor(bars: readonly ChartBar[], invoiceId: string): number {
  const position = invoiceId ? bars.map((bar) => bar.invoiceId).lastIndexOf(invoiceId) : -1;
  if (position < 0) return NEWEST_WINDOW;
  return position >= VISIBLE_BARS ? position - VISIBLE_BARS + 1 : position;
}
