import { Pipe, PipeTransform } from '@angular/core';

/** KB as MB with two decimals, or none where they are zeros. */
@Pipe({ name: 'kbToMbTrim' })
export class KbToMbTrimPipe implements PipeTransform {
  transform<T extends number | null | undefined>(kilobytes: T): T | string {
    return kilobytes ? (kilobytes / 1024).toFixed(2).replace(/\.00$/, '') : kilobytes;
  }
}
