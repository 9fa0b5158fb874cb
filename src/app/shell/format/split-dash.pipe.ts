import { Pipe, PipeTransform } from '@angular/core';

/** The first or the second piece of a text such as "Cuota mensual - Tarifa". */
@Pipe({ name: 'splitDash' })
export class SplitDashPipe implements PipeTransform {
  transform(text: string | null | undefined, part: 'first' | 'second'): string {
    return (text ?? '').split(' - ')[part === 'first' ? 0 : 1] ?? '';
  }
}
