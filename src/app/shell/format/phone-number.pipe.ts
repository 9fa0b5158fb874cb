import { Pipe, PipeTransform } from '@angular/core';
import { groupInThrees } from './phones';

/** Nine characters in groups of three; anything else as it is. */
@Pipe({ name: 'phoneNumber' })
export class PhoneNumberPipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T): T | string {
    return text?.length === 9 ? groupInThrees(text) : text;
  }
}
