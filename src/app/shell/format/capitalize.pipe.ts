import { Pipe, PipeTransform } from '@angular/core';
import { capitalize } from './texts';

/** First letter large, the rest small. The backend sends "null" for a missing name. */
@Pipe({ name: 'capitalize' })
export class CapitalizePipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return text && text !== 'null' ? capitalize(text) : '';
  }
}
