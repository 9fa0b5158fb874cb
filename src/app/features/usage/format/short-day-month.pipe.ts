import { Pipe, PipeTransform } from '@angular/core';
import dayjs from 'dayjs';
import { DateInput, formatDate } from '@app/shell/format/dates';

/** A date as "5 ene"; older than last year, with its year: "5 ene 2022". */
@Pipe({ name: 'shortDayMonth' })
export class ShortDayMonthPipe implements PipeTransform {
  transform(date: DateInput): string {
    const isRecent = [0, 1].includes(dayjs().year() - dayjs(date).year());
    return formatDate(date, isRecent ? 'D MMM' : 'D MMM YYYY');
  }
}
