import { Pipe, PipeTransform } from '@angular/core';

/** "10,50" as "10.50", which `Number` can read. Anything that is no text stays as it is. */
@Pipe({ name: 'commaToDot' })
export class CommaToDotPipe implements PipeTransform {
  transform<T>(value: T): T | string {
    return typeof value === 'string' ? value.replace(',', '.') : value;
  }
}
