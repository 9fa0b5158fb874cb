import { Pipe, PipeTransform } from '@angular/core';
import { DateInput, formatDate } from './dates';

/** 05-ene-2024 03:07:09, on a clock of twelve hours. */
@Pipe({ name: 'dateTimeEs' })
export class DateTimeEsPipe implements PipeTransform {
  transform(date: DateInput): string {
    return formatDate(date, 'DD-MMM-YYYY hh:mm:ss');
  }
}
