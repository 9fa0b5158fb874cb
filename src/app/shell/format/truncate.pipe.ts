import { Pipe, PipeTransform } from '@angular/core';

/** The text up to a length, and "..." where something was cut; whole without a length. */
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T, length = 0): T | string {
    return text && length > 0 && text.length > length ? `${text.slice(0, length)}...` : text;
  }
}
