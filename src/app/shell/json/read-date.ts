import dayjs from 'dayjs';

const dayFirst = /^(\d{1,2})[/-](\d{1,2})[/-](\d{4})(?:[ T](\d{1,2}):(\d{2})(?::(\d{2}))?.*)?$/;
const yearFirst = /^\d{4}[/-]\d{1,2}/;

/** "05/03/2026" or "05-03-2026", with or without a time: the 5th of March where the customer is. Nothing else. */
export function readDayFirstDate(value: unknown): Date | undefined {
  const parts = dayFirst.exec(typeof value === 'string' ? value.trim() : '');
  if (!parts) return undefined;
  const [day, month, year, hour, minute, second] = parts.slice(1).map((part) => Number(part ?? 0));
  const date = new Date(year, month - 1, day, hour, minute, second);
  return date.getDate() === day && date.getMonth() === month - 1 ? date : undefined;
}

/** A date of the backend, written year first, day first or in milliseconds; none where it is missing or unreadable. */
export function readOptionalDate(value: unknown): Date | undefined {
  if (typeof value !== 'number' && !(typeof value === 'string' && yearFirst.test(value)))
    return readDayFirstDate(value);
  const date = dayjs(value);
  return date.isValid() ? date.toDate() : undefined;
}

/** Only for a date that is always there, or where now is the right stand-in. */
export const readDate = (value: unknown): Date => readOptionalDate(value) ?? new Date();
