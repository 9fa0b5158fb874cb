import { Pipe, PipeTransform } from '@angular/core';
import { formatLastNine } from './phones';

@Pipe({ name: 'phoneNumberLastNine' })
export class PhoneNumberLastNinePipe implements PipeTransform {
  transform<T extends string | number | null | undefined>(value: T): T | string {
    const text = String(value ?? '');
    const shown = formatLastNine(text);
    return shown === text ? value : shown;
  }
}
