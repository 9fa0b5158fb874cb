import { Pipe, PipeTransform } from '@angular/core';
import { formatPhoneNumber } from './phones';

@Pipe({ name: 'phoneNumber' })
export class PhoneNumberPipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T): T | string {
    return text && formatPhoneNumber(text);
  }
}
