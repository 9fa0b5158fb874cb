import { Pipe, PipeTransform } from '@angular/core';

/** A number written as 1,234.56 becomes 1.234,56. Without a point there is nothing to change. */
@Pipe({ name: 'decimalComma' })
export class DecimalCommaPipe implements PipeTransform {
  transform<T extends string | number | null | undefined>(value: T): T | string {
    const text = String(value ?? '');
    if (!text.includes('.')) return value;
    const pointed = text.replaceAll(',', '.');
    const last = pointed.lastIndexOf('.');
    return `${pointed.slice(0, last)},${pointed.slice(last + 1)}`;
  }
}
