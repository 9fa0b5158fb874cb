import { Json, readFlag, readList, readNumber, readRecord, readText, readTextList } from '@app/shell/json/read-json';
import { CustomerBillModel, CustomerBillRootModel, CustomerBillState } from './customer-bill.model';

const KEY = 'cardPayments';
/** So long a payment that was left may still turn out to have gone through: the bills don't tell of it. */
const IN_DOUBT_FOR = 24 * 3_600_000;
/** The same where the customer has got no further than the form's first page. */
const BARELY_BEGUN_FOR = 15 * 60_000;
/**
 * So long after a charge the backend may still list its bills as unpaid, and is told of it. After that, the money may
 * have gone back.
 */
const REGISTERED_WITHIN = 7 * 24 * 3_600_000;
/** So long a registration that got no answer may still be on its way. */
const ON_ITS_WAY_FOR = 5 * 60_000;

/** What tells the backend of a payment, of which it hears from the app alone. */
interface Registration {
  accountId: string;
  /** In euros. */
  amount: number;
  /** What the provider has said of the payment, without anything of the card. */
  segments: string[];
  sentAt: number;
}

/** A card payment of which the app doesn't know that its bills were paid. */
export interface CardPayment {
  /** When the customer entered its form. */
  id: number;
  /** Whose it is, the bills tell: no two customers have the same. */
  bills: string[];
  /** When they were last seen there; of a charge, when it was made or confirmed. A try to register it doesn't count. */
  seen: number;
  /** The form has led them on to another page, as it does with the card or to the bank. */
  hasGoneOn?: boolean;
  /** The provider has said that the money was taken. */
  isCharged: boolean;
  /** Until the backend has confirmed it. */
  registration?: Registration;
}

type UnregisteredPayment = CardPayment & { registration: Registration };

function readRegistration(json: Json): Registration {
  const { accountId, amount, segments, sentAt } = readRecord(json);
  return {
    accountId: readText(accountId),
    amount: readNumber(amount),
    segments: readTextList(segments),
    sentAt: readNumber(sentAt),
  };
}

function readPayment(json: Json): CardPayment {
  const { id, bills, seen, hasGoneOn, isCharged, registration } = readRecord(json);
  return {
    id: readNumber(id),
    bills: readTextList(bills),
    seen: readNumber(seen),
    hasGoneOn: readFlag(hasGoneOn),
    isCharged: readFlag(isCharged),
    registration: registration && readRegistration(registration),
  };
}

function isRecent({ seen, isCharged, hasGoneOn }: CardPayment): boolean {
  const lasts = hasGoneOn ? IN_DOUBT_FOR : BARELY_BEGUN_FOR;
  return Date.now() - seen < (isCharged ? REGISTERED_WITHIN : lasts);
}

/** What is too old to count leaves the browser's store at the next look, whoever looks. */
function read(): CardPayment[] {
  try {
    const stored = readList(JSON.parse(localStorage.getItem(KEY) ?? '[]'), readPayment);
    const payments = stored.filter(isRecent);
    if (payments.length < stored.length) write(payments);
    return payments;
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

/** The backend knows of it now: of no other payment of the same bills must it hear. */
export function settlePayment(payment: CardPayment): void {
  write(read().filter(({ bills }) => !bills.some((id) => payment.bills.includes(id))));
  rememberPayment({ ...payment, registration: undefined });
}

const isUnregistered = (payment: CardPayment): payment is UnregisteredPayment =>
  !!payment.registration && Date.now() - payment.registration.sentAt > ON_ITS_WAY_FOR;

/** What was charged, and the backend may never have heard of. */
export const findUnregistered = (): UnregisteredPayment[] => read().filter(isUnregistered);

/** Just before it is sent again. Tells whether it may be: another window may have been quicker. */
export function claimRegistration(payment: UnregisteredPayment): boolean {
  const isFree = findUnregistered().some(({ id }) => id === payment.id);
  const registration = { ...payment.registration, sentAt: Date.now() };
  if (isFree) write([...others(payment), { ...payment, registration }]);
  return isFree;
}

/**
 * The payment that may have settled what is unpaid of an account's bills; one that was charged before any other. It is
 * forgotten once the backend shows none of its bills as unpaid. Of what came before `since` the customer knows.
 */
export function findEarlierPayment(bills: readonly CustomerBillModel[], since: number): CardPayment | undefined {
  const billsOf = (payment: CardPayment) => bills.filter(({ id }) => payment.bills.includes(id));
  const isUnpaid = ({ state }: CustomerBillModel) => state === CustomerBillState.UNPAID;
  // What is on hold may be unpaid again tomorrow, and the backend still not know of the charge.
  const isOpen = (payment: CardPayment) =>
    billsOf(payment).some(
      (bill) => isUnpaid(bill) || (payment.registration && bill.state === CustomerBillState.ONHOLD),
    );
  const payments = read().filter((payment) => !billsOf(payment).length || isOpen(payment));
  write(payments);
  const ofAccount = payments.filter((payment) => billsOf(payment).some(isUnpaid) && payment.seen > since);
  return ofAccount.find(({ isCharged }) => isCharged) ?? ofAccount.at(0);
}

/** Without the bills that a card has just paid, whatever the backend still says of them. */
export function withoutCharged(bills: CustomerBillRootModel): CustomerBillRootModel {
  const charged = read().filter(({ isCharged }) => isCharged);
  return bills.without(charged.flatMap((payment) => payment.bills));
}

/** What a payment is about: who owes something else pays that alone, and not once more what a card has just paid. */
export function billsToPay(bills: CustomerBillRootModel): CustomerBillRootModel {
  const others = withoutCharged(bills);
  return others.hasDebt() ? others : bills;
}
