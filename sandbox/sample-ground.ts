import { success } from './world/answers';
import { Line, LineKind } from './world/customer';
import { createCustomers } from './world/customers';
import { addDays, isoDay, isoTime } from './world/dates';
import './world/shares';

/** What a file of `samples/` exports as `samples`: each answer under its name, a service id and a suffix. */
export type Samples = Record<string, object>;

/** The samples stand still on this day, and tell of the first sample customer. */
export const today = new Date(2026, 0, 31, 20, 0);
export const [customer] = createCustomers(today);
export const fullName = `${customer.firstName} ${customer.lastName}`;
export const email = customer.email?.value;

export function lineOf(kind: LineKind): Line {
  const line = customer.lines.find((each) => each.kind === kind);
  if (!line) throw new Error(`The first sample customer has no line of the kind "${kind}".`);
  return line;
}

export const mobiles = customer.lines.filter(({ kind }) => kind === 'mobile').map(({ number }) => number);
export const [mobile] = mobiles;
export const landline = lineOf('landline').number;
export const accountId = lineOf('mobile').account;

export const ok = { error: success };
export const sent = { result: 'OK' };

export const daysAgo = (days: number) => addDays(today, -days);

/** 18:30:00 */
const clockTime = (date: Date) => isoTime(date).slice(-8);

/** 2024-02-05 18:30:00:000 */
export const timeStamp = (date: Date) => `${isoDay(date)} ${clockTime(date)}:000`;
