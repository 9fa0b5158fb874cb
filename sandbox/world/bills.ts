import { periodEnd, periodStart } from './billing-cycle';
import { Account, Customer, Line } from './customer';
import { addDays, addMonths, isoDay } from './dates';
import { seededRandom } from './random';

declare module './customer' {
  interface Account {
    /** Lines that are gone, and still stand on old bills. */
    closedLines?: (Line & { until: Date })[];
    /** What a bill holds besides the usual, by its place from the newest on. `total` is what the bill then comes to. */
    specialCharges?: Record<number, { title: string; detail: string } & ({ euros: number } | { total: number })>;
  }
}

const MONTHS_KEPT = 60;
const VAT = 0.21;
const LOYALTY_DISCOUNT = 500;

/** All amounts are cents. Lines and discount are without tax; the other charges have theirs in them. */
export interface Bill {
  id: string;
  accountId: string;
  start: Date;
  /** The bill is dated on this last day of its period. */
  end: Date;
  lines: { number: string; plan: string; cents: number }[];
  discount: number;
  tax: number;
  charges: { title: string; detail: string; cents: number }[];
  total: number;
  state: 'paid' | 'unpaid' | 'onHold';
  remaining: number;
}

const toCents = (euros: number) => Math.round(euros * 100);
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);
const withoutTax = (cents: number) => Math.round(cents / (1 + VAT));
const monthlyPrice = ({ plan, extras }: Line) => toCents(plan.price + sum(extras.map(({ price = 0 }) => price)));

const beyondThePlan = [
  { title: 'Llamadas internacionales', detail: 'Fuera de tu tarifa' },
  { title: 'Llamadas a números especiales', detail: 'Fuera de tu tarifa' },
  { title: 'Llamadas desde el extranjero', detail: 'Fuera de la Unión Europea' },
];

/** Instalments, and in most months something that the plan didn't cover. */
function usualCharges(lines: Line[], age: number, random: () => number): Bill['charges'] {
  const charges = lines
    .flatMap(({ instalments = [] }) => instalments)
    .filter(({ paid }) => paid > age)
    .map(({ device, paid, quotas, monthly }) => ({
      title: device,
      detail: `Plazo ${paid - age} de ${quotas}`,
      cents: toCents(monthly),
    }));
  if (random() < 0.3) return charges;
  const cents = Math.round((0.02 + random() * 0.25) * sum(lines.map(monthlyPrice)));
  return [...charges, { ...beyondThePlan[Math.floor(random() * beyondThePlan.length)], cents }];
}

/** An account in arrears has two unpaid bills, and before them a payment in process. */
function payment({ unpaid, isPartlyPaid }: Account, age: number, total: number): Pick<Bill, 'state' | 'remaining'> {
  if (unpaid === undefined || age > 2) return { state: 'paid', remaining: 0 };
  return {
    state: age === 2 ? 'onHold' : 'unpaid',
    remaining: isPartlyPaid && age === 1 ? Math.min(total, 500) : total,
  };
}

function writeBill(customer: Customer, account: Account, billed: Line[], date: Date, age: number): Bill {
  // Six digits have to tell accounts of eight apart.
  const accountCode = String(Number(account.id) % 999_983).padStart(6, '0');
  const id = `J${accountCode}${isoDay(date).slice(2, 7).replace('-', '')}`;
  const start = addMonths(date, -1);
  const loyalty = customer.segments.includes('fidelizado') && billed.length > 1 ? LOYALTY_DISCOUNT : 0;
  const planned = sum(billed.map(monthlyPrice)) - loyalty;
  const lines = billed.map((line) => ({
    number: line.number,
    plan: line.plan.name,
    cents: withoutTax(monthlyPrice(line)),
  }));
  const discount = -withoutTax(loyalty);
  const charges = usualCharges(billed, age, seededRandom(`${account.id} ${age}`));
  const totalSoFar = () => planned + sum(charges.map(({ cents }) => cents));
  const special = account.specialCharges?.[age];
  if (special) {
    const cents = 'euros' in special ? toCents(special.euros) : toCents(special.total) - totalSoFar();
    charges.push({ title: special.title, detail: special.detail, cents });
  }
  const tax = planned - sum(lines.map(({ cents }) => cents)) - discount;
  const total = totalSoFar();
  const period = { start, end: periodEnd(start) };
  return {
    id,
    accountId: account.id,
    ...period,
    lines,
    discount,
    tax,
    charges,
    total,
    ...payment(account, age, total),
  };
}

/** The monthly bills of one account as its lines are now, the newest first. */
export function writeBills(customer: Customer, account: Account, now: Date): Bill[] {
  const last = periodStart(account.cycle, now);
  const open = customer.lines.filter((line) => line.account === account.id);
  return Array.from({ length: MONTHS_KEPT }, (_, back) => addMonths(last, -back))
    .map((date) => {
      const closed = account.closedLines?.filter(({ until }) => addMonths(date, -1) <= until) ?? [];
      return { date, billed: [...open, ...closed].filter(({ since }) => since < date) };
    })
    .filter(({ billed }) => billed.length)
    .map(({ date, billed }, age) => writeBill(customer, account, billed, date, age));
}

/** A bill as the backend lists it. */
export function billRecord(bill: Bill, withPaymentState: boolean) {
  const euros = (cents: number) => ({ unit: 'EUR', value: cents / 100 });
  return {
    id: bill.id,
    billNo: bill.id.slice(1),
    billDate: isoDay(bill.end),
    paymentDueDate: isoDay(addDays(bill.end, 7)),
    billingPeriod: { startDateTime: isoDay(bill.start), endDateTime: isoDay(bill.end) },
    billingAccount: { id: bill.accountId },
    amountDue: euros(bill.total),
    ...(withPaymentState && { state: bill.state, remainingAmount: euros(bill.remaining) }),
  };
}
