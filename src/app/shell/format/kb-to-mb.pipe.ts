import { Pipe, PipeTransform } from '@angular/core';

/** An amount in KB, from 1024 on in MB with two decimals, or none where they are zeros. */
@Pipe({ name: 'kbToMb' })
export class KbToMbPipe implements PipeTransform {
  transform<T extends number | null | undefined>(amount: T): T | string {
    return (amount ?? 0) < 1024 ? amount : (Number(amount) / 1024).toFixed(2).replace(/\.00$/, '');
  }
}
