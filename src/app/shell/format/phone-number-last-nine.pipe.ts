import { Pipe, PipeTransform } from '@angular/core';
import { groupInThrees } from './phones';

/** A phone number in groups of three, without its country prefix and however it was spaced. */
@Pipe({ name: 'phoneNumberLastNine' })
export class PhoneNumberLastNinePipe implements PipeTransform {
  transform<T extends string | number | null | undefined>(value: T): T | string {
    const number = String(value ?? '')
      .replace(/\s/g, '')
      .slice(-9);
    return /^\d{9}$/.test(number) ? groupInThrees(number) : value;
  }
}
