import dayjs from 'dayjs';

/** A date of the backend. One that is missing or unreadable counts as now. */
export function readDate(value: unknown): Date {
  const date = dayjs(typeof value === 'string' || typeof value === 'number' ? value : undefined);
  return date.isValid() ? date.toDate() : new Date();
}
