import { readNumber } from '@app/shell/json/read-json';

// The router keeps a schedule as hours of the week, numbered from 1 (Monday at 00:00) to 168. Customers see rules.

const HOURS = 24;

export const weekDays = [
  { letter: 'L', name: 'lunes' },
  { letter: 'M', name: 'martes' },
  { letter: 'X', name: 'miércoles' },
  { letter: 'J', name: 'jueves' },
  { letter: 'V', name: 'viernes' },
  { letter: 'S', name: 'sábado' },
  { letter: 'D', name: 'domingo' },
];

/** From the hour `start` until the hour `end`, which is one of the next day when it is the smaller. */
export interface ScheduleRule {
  readonly start: number;
  readonly end: number;
  /** In rising order; Monday is 0. */
  readonly days: readonly number[];
}

export const generateNewSchelude = (): ScheduleRule => ({ start: 0, end: 1, days: [] });

export const hourText = (hour: number): string => `${String(hour).padStart(2, '0')}:00`;

const slotsOf = (start: number, end: number, days: readonly number[]) =>
  days.flatMap((day) => Array.from({ length: end - start }, (_, hour) => day * HOURS + start + hour + 1));

export function calculateScheduleMatrix({ start, end, days }: ScheduleRule): number[] {
  if (start <= end) return slotsOf(start, end, days);
  const nextDays = days.map((day) => (day + 1) % weekDays.length).sort();
  return [...slotsOf(start, HOURS, days), ...slotsOf(0, end, nextDays)];
}

/** Days with the same hours make one rule. None passes midnight, and what is no hour of the week is left out. */
export function parsearWifiScheduleRulesAPI(listed: readonly unknown[]): ScheduleRule[] {
  const slots = new Set(listed.map((slot) => readNumber(slot)));
  const rules = new Map<string, ScheduleRule>();
  for (const day of weekDays.keys()) {
    const isListed = (hour: number) => hour >= 0 && hour < HOURS && slots.has(day * HOURS + hour + 1);
    for (let start = 0; start < HOURS; start++) {
      if (!isListed(start) || isListed(start - 1)) continue;
      let end = start;
      while (isListed(end)) end++;
      const hours = `${start}-${end}`;
      rules.set(hours, { start, end, days: [...(rules.get(hours)?.days ?? []), day] });
    }
  }
  return [...rules.values()];
}

/** The hours that go and those that come when one rule becomes another. */
export function getEditionRules(before: ScheduleRule, after: ScheduleRule): { remove: number[]; add: number[] } {
  const [oldSlots, newSlots] = [before, after].map(calculateScheduleMatrix);
  return {
    remove: oldSlots.filter((slot) => !newSlots.includes(slot)),
    add: newSlots.filter((slot) => !oldSlots.includes(slot)),
  };
}
