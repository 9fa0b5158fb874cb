import { KbToMbOrGbPipe } from './kb-to-mb-or-gb.pipe';
import { KbToMbTrimPipe } from './kb-to-mb-trim.pipe';
import { RoundPipe } from '@app/shell/format/round.pipe';
import { SecondsToClockPipe } from './seconds-to-clock.pipe';
import { ShortDayMonthPipe } from './short-day-month.pipe';

describe('usage formats', () => {
  const shortDay = new ShortDayMonthPipe();
  const year = new Date().getFullYear();

  it.each<[string, unknown, unknown]>([
    ['KB below a GB', new KbToMbOrGbPipe().transform(1536), '1.50'],
    ['the last KB below a GB', new KbToMbOrGbPipe().transform(1024 * 1024 - 1), '1024.00'],
    ['a whole GB', new KbToMbOrGbPipe().transform(1024 * 1024), '1'],
    ['no data', new KbToMbOrGbPipe().transform(0), '0.00'],
    ['whole MB', new KbToMbTrimPipe().transform(1024), '1'],
    ['MB with a fraction', new KbToMbTrimPipe().transform(1536), '1.50'],
    ['a short call', new SecondsToClockPipe().transform(3725), '01:02:05'],
    ['more than a day of calls', new SecondsToClockPipe().transform(90000), '25:00:00'],
    ['a day of last year', shortDay.transform(`${year - 1}-01-05`), '5 ene'],
    ['an older day', shortDay.transform(`${year - 2}-01-05`), `5 ene ${year - 2}`],
    ['a half', new RoundPipe().transform(12.5), '13'],
    ['no amount', new RoundPipe().transform(undefined), '0'],
  ])('%s', (_what, shown, expected) => expect(shown).toBe(expected));
});
