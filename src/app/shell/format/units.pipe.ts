import { Pipe, PipeTransform } from '@angular/core';

/** The label beside an amount, from the backend's name of the unit and, for data, the size of the amount. */
@Pipe({ name: 'units' })
export class UnitsPipe implements PipeTransform {
  transform(unit: string, amount?: number | null): string {
    const size = amount ?? 0;
    const megabytesOrMore = size / 1024 >= 1024 ? 'GB' : 'MB';
    switch (unit) {
      case 'Minutos':
        return 'Min';
      case 'KB':
        return size < 1024 ? 'KB' : megabytesOrMore;
      case 'KbtoMbOrGb':
        return megabytesOrMore;
      case 'MegaBytes':
        return size >= 1024 ? 'GB' : 'MB';
      case 'GygaBytes':
        return 'GB';
      case 'Euro':
      case 'EUR':
        return '€';
      default:
        return unit;
    }
  }
}
