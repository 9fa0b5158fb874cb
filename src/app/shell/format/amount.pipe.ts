import { formatNumber } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';

const spanishMarks: Record<string, string> = { ',': '.', '.': ',' };

/**
 * Money as 1.234,50. The Spanish locale would leave four digits without a point, and a sum of cents
 * carries a tiny error that can round a half the wrong way: twelve digits hide it.
 */
export const formatAmount = (amount: number, digits = '1.2-2'): string =>
  formatNumber(Number(amount.toPrecision(12)), 'en-US', digits).replace(/[.,]/g, (mark) => spanishMarks[mark]);

@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  transform(amount: number): string {
    return formatAmount(amount);
  }
}
