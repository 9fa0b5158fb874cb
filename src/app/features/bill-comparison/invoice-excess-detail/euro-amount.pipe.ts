import { Pipe, PipeTransform } from '@angular/core';

/** An amount of the comparison with the backend's own digits, so that it reads as on the bill: nothing is rounded. */
@Pipe({ name: 'euroAmount' })
export class EuroAmountPipe implements PipeTransform {
  transform(amount = ''): string {
    if (amount === '0') return '0,00€';
    const [euros, cents] = amount.split(amount.includes(',') ? ',' : '.');
    return cents === undefined ? amount : `${euros},${cents.slice(0, 2)}€`;
  }
}
