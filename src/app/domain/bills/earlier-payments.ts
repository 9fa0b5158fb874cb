import { Json, readFlag, readList, readNumber, readRecord, readTextList } from '@app/shell/json/read-json';
import { CustomerBillModel, CustomerBillRootModel, CustomerBillState } from './customer-bill.model';

const KEY = 'cardPayments';
/** So long a payment that was left may still turn out to have gone through: the bills don't tell, as only the app registers it. */
const IN_DOUBT_FOR = 24 * 3_600_000;
/** So long the backend may still list as unpaid what was charged. After that, the money may have gone back. */
const REGISTERED_WITHIN = 7 * 24 * 3_600_000;

/** A card payment of which the app doesn't know that its bills were paid. */
export interface CardPayment {
  /** When the customer entered its form. */
  id: number;
  /** Whose it is, the bills tell: no two customers have the same. */
  bills: string[];
  /** When they were last seen there. */
  seen: number;
  /** The provider has said that the money was taken. */
  isCharged: boolean;
}

function readPayment(json: Json): CardPayment {
  const { id, bills, seen, isCharged } = readRecord(json);
  return { id: readNumber(id), bills: readTextList(bills), seen: readNumber(seen), isCharged: readFlag(isCharged) };
}

function read(): CardPayment[] {
  try {
    const payments = readList(JSON.parse(localStorage.getItem(KEY) ?? '[]'), readPayment);
    return payments.filter(({ isCharged, seen }) => isCharged || Date.now() - seen < IN_DOUBT_FOR);
  } catch {
    return [];
  }
}

/** Outlives reload and session: the browser's own store is not emptied at sign-out. */
function write(payments: CardPayment[]): void {
  try {
    localStorage.setItem(KEY, JSON.stringify(payments));
  } catch {
    // A browser that keeps nothing can't warn.
  }
}

const others = ({ id }: CardPayment) => read().filter((payment) => payment.id !== id);

export const beginPayment = (bills: readonly CustomerBillModel[]): CardPayment => ({
  id: Date.now(),
  bills: bills.map(({ id }) => id),
  seen: Date.now(),
  isCharged: false,
});

export const rememberPayment = (payment: CardPayment): void =>
  write([...others(payment), { ...payment, seen: Date.now() }]);

export const forgetPayment = (payment: CardPayment): void => write(others(payment));

/**
 * The payment that may have settled what is unpaid of an account's bills; one that was charged before any other. It is
 * forgotten once the backend shows none of its bills as unpaid. Of what came before `since` the customer knows.
 */
export function findEarlierPayment(bills: readonly CustomerBillModel[], since: number): CardPayment | undefined {
  const billsOf = (payment: CardPayment) => bills.filter(({ id }) => payment.bills.includes(id));
  const isUnpaid = ({ state }: CustomerBillModel) => state === CustomerBillState.UNPAID;
  const payments = read().filter((payment) => !billsOf(payment).length || billsOf(payment).some(isUnpaid));
  write(payments);
  const ofAccount = payments.filter((payment) => billsOf(payment).length && payment.seen > since);
  return ofAccount.find(({ isCharged }) => isCharged) ?? ofAccount.at(0);
}

/** Without the bills that a card has just paid, whatever the backend still says of them. */
export function withoutCharged(bills: CustomerBillRootModel): CustomerBillRootModel {
  const charged = read().filter(({ isCharged, seen }) => isCharged && Date.now() - seen < REGISTERED_WITHIN);
  return bills.without(charged.flatMap((payment) => payment.bills));
}

/** What a payment is about: who owes something else pays that alone, and not once more what a card has just paid. */
export function billsToPay(bills: CustomerBillRootModel): CustomerBillRootModel {
  const others = withoutCharged(bills);
  return others.hasDebt() ? others : bills;
}
