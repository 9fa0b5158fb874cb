import { Pipe, PipeTransform } from '@angular/core';

/** Seconds as 01:02:05. A period may hold more than a day of calls, so the hours go on: 25:00:00. */
@Pipe({ name: 'secondsToClock' })
export class SecondsToClockPipe implements PipeTransform {
  transform(seconds: number): string {
    const whole = Math.floor(seconds);
    const parts = [Math.floor(whole / 3600), Math.floor(whole / 60) % 60, whole % 60];
    return parts.map((part) => String(part).padStart(2, '0')).join(':');
  }
}
