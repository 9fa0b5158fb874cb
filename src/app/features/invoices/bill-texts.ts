import { Pipe, PipeTransform } from '@angular/core';
import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { DateInput, formatDate } from '@app/shell/format/dates';
import { capitalize } from '@app/shell/format/texts';

/** "Marzo 2024" */
export const monthYear = (date: DateInput): string => capitalize(formatDate(date, 'MMMM YYYY'));

/** "Ene" to "Dic", January being 0. */
export const shortMonth = (month: number): string => capitalize(formatDate(new Date(2000, month), 'MMM'));

/** A bill is named after the month in which its period ends. */
export const billTitle = (bill: CustomerBillModel): string => monthYear(bill.billingPeriod.endDateTime);

/** "01/03 al 31/03" */
export const periodText = (start: DateInput, end: DateInput, separator = 'al'): string =>
  `${formatDate(start, 'DD/MM')} ${separator} ${formatDate(end, 'DD/MM')}`;

export const billPeriod = ({ billingPeriod }: CustomerBillModel, separator?: string): string =>
  periodText(billingPeriod.startDateTime, billingPeriod.endDateTime, separator);

@Pipe({ name: 'monthYear' })
export class MonthYearPipe implements PipeTransform {
  transform(date: DateInput): string {
    return monthYear(date);
  }
}
