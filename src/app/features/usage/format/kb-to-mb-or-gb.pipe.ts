import { Pipe, PipeTransform } from '@angular/core';

/** KB as MB with two decimals; from 1024 MB on as GB, without decimals where they are zeros. */
@Pipe({ name: 'kbToMbOrGb' })
export class KbToMbOrGbPipe implements PipeTransform {
  transform(kilobytes: number): string {
    const megabytes = kilobytes / 1024;
    return megabytes < 1024 ? megabytes.toFixed(2) : (megabytes / 1024).toFixed(2).replace(/\.00$/, '');
  }
}
