import { bases } from '../http';
import { documentsAddress } from '../resources/documents';
import { addDays, addMonths, spanishDay } from '../world/dates';
import { Reader } from './reader';

/** Where the app looks for the pictures that pages name. */
export const images = `${bases.urlCmsImages}/public/ruRavorav/imagen`;

const dates: Record<string, (today: Date, distance: number) => string> = {
  dia: (today, days) => spanishDay(addDays(today, days)),
  mes: (today, months) => String(addMonths(today, months).getMonth() + 1),
  anio: (today, months) => String(addMonths(today, months).getFullYear()),
};

export function fill(text: string, { today }: Reader): string {
  if (!text.includes('{{')) return text;
  return text
    .replaceAll('{{imagenes}}', images)
    .replaceAll('{{documentos}}', documentsAddress)
    .replace(/\{\{(\w+)([+-]\d+)?\}\}/g, (all, form: string, distance = '0') => dates[form]?.(today, +distance) ?? all);
}
