import { Pipe, PipeTransform } from '@angular/core';

/** 65 seconds as 1:05. Long calls stay in minutes: 62:05. */
@Pipe({ name: 'secondsToMinutes' })
export class SecondsToMinutesPipe implements PipeTransform {
  transform(seconds: number): string {
    const minutes = Math.floor(seconds / 60);
    const rest = seconds - 60 * minutes;
    return `${minutes}:${rest < 10 ? '0' : ''}${rest}`;
  }
}
