import dayjs from 'dayjs';
import { readOptionalDate } from '@app/shell/json/read-date';

/** How long before a delivery the carrier's plan is fixed, and how long after it a parcel counts as late. */
const CARRIER_HOURS = 72;

export function isModifiable(expectedDate: string): boolean {
  const expected = readOptionalDate(expectedDate);
  // A date in some other form is the backend's to judge.
  return expected ? dayjs(expected).diff(dayjs(), 'hour') >= CARRIER_HOURS : expectedDate !== '';
}

export function isLate(expectedDate: string): boolean {
  const expected = readOptionalDate(expectedDate);
  return !!expected && dayjs().diff(expected, 'hour') > CARRIER_HOURS;
}

export interface DayRange {
  /** Both "YYYY-MM-DD", and both within the range. */
  min: string;
  max: string;
}

/** The days that begin more than one and less than 61 days after the order, from today on. */
export function deliveryDaysOf(orderDate: string): DayRange | undefined {
  const ordered = readOptionalDate(orderDate);
  if (!ordered) return undefined;
  const first = dayjs(ordered).add(2, 'day');
  const min = (first.isBefore(dayjs()) ? dayjs() : first).format('YYYY-MM-DD');
  const max = dayjs(ordered).add(61, 'day').subtract(1, 'millisecond').format('YYYY-MM-DD');
  return min <= max ? { min, max } : undefined;
}
