import { Pipe, PipeTransform } from '@angular/core';
import dayjs, { Dayjs } from 'dayjs';
import 'dayjs/locale/es';

/** A date as "5 ene"; older than last year, with its year: "5 ene 2022". */
@Pipe({ name: 'shortDayMonth' })
export class ShortDayMonthPipe implements PipeTransform {
  transform(date: Dayjs | Date | string | null | undefined): string {
    if (!date) return '';
    const day = dayjs(date).locale('es');
    const isRecent = [0, 1].includes(dayjs().year() - day.year());
    return day.format(isRecent ? 'D MMM' : 'D MMM YYYY');
  }
}
