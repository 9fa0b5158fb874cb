import { periodStart } from './billing-cycle';
import { Customer, Line } from './customer';
import { addMonths, isoDay } from './dates';

const BILLS_KEPT = 13;

const monthlyPrice = ({ plan, extras, instalment }: Line) =>
  plan.price + extras.reduce((sum, { price = 0 }) => sum + price, 0) + (instalment?.monthly ?? 0);

/** The monthly bills of one account, the newest first. */
export function bills({ accounts, lines }: Customer, accountId: string, now: Date) {
  const account = accounts.find(({ id }) => id === accountId);
  if (!account) {
    return [];
  }
  const last = periodStart(account.cycle, now);
  const dates = Array.from({ length: BILLS_KEPT }, (_, index) => addMonths(last, -index));
  return dates.flatMap((date) => {
    const billed = lines.filter(({ account: id, since }) => id === accountId && since < date);
    const value = Math.round(billed.reduce((sum, line) => sum + monthlyPrice(line), 0) * 100) / 100;
    const id = `${accountId}-${isoDay(date).slice(0, 7)}`;
    return billed.length ? [{ id, billDate: isoDay(date), amountDue: { unit: '€', value } }] : [];
  });
}
