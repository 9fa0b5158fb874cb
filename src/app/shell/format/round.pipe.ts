import { Pipe, PipeTransform } from '@angular/core';

/** The nearest whole number as text; a missing amount counts as 0, an empty text stays empty. */
@Pipe({ name: 'round' })
export class RoundPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string {
    return value === '' ? '' : String(Math.round(Number(value ?? 0)));
  }
}
