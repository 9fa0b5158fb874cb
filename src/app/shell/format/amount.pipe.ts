import { formatNumber } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { readNumber } from '../json/read-json';

const spanishMarks: Record<string, string> = { ',': '.', '.': ',' };

/** The backend sends amounts as numbers and as texts. */
export type AmountInput = number | string | null | undefined;

/** The number in 12.5, "12.50", "12,50" or "1.234,50"; NaN for anything else. */
export function readAmount(amount: unknown): number {
  const hasComma = typeof amount === 'string' && amount.includes(',');
  return readNumber(hasComma ? amount.replaceAll('.', '').replace(',', '.') : amount, NaN);
}

/**
 * Money as 1.234,50, and "-" for what is no number. The Spanish locale would leave four digits without a point, and a
 * sum of cents carries a tiny error that can round a half the wrong way: twelve digits hide it.
 */
export function formatAmount(amount: AmountInput, digits = '1.2-2'): string {
  const number = readAmount(amount);
  if (Number.isNaN(number)) return '-';
  return formatNumber(Number(number.toPrecision(12)), 'en-US', digits).replace(/[.,]/g, (mark) => spanishMarks[mark]);
}

@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  transform(amount: AmountInput): string {
    return formatAmount(amount);
  }
}
