import dayjs, { Dayjs } from 'dayjs';
import 'dayjs/locale/es';
import { readOptionalDate } from '../json/read-date';

export type DateInput = Date | Dayjs | string | number | null | undefined;

/** The date in Spanish and in the phone's time zone, such as "DD [de] MMMM"; "" for a missing or unreadable one. */
export function formatDate(date: DateInput, pattern = 'DD/MM/YYYY'): string {
  const day = dayjs((typeof date === 'string' ? readOptionalDate(date) : date) ?? '').locale('es');
  return day.isValid() ? day.format(pattern) : '';
}
