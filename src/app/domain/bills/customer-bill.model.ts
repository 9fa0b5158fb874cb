import { readDate } from '@app/shell/json/read-date';
import { Json, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';

export enum CustomerBillState {
  PAID = 'paid',
  UNPAID = 'unpaid',
  /** A payment is in process. */
  ONHOLD = 'onHold',
}

interface CustomerBillAmountModel {
  readonly unit: string;
  /** NaN, which shows as "-", where the answer lacks it: an amount that isn't known is not 0. */
  readonly value: number;
}

function readAmount(json: Json, fallback: number): CustomerBillAmountModel {
  const amount = readRecord(json);
  return { unit: readText(amount['unit'], '€'), value: readNumber(amount['value'], fallback) };
}

/** One bill; without an answer to read it from, one of 0 euros with an empty id. Missing dates count as today. */
export class CustomerBillModel {
  readonly id: string;
  /** One of `CustomerBillState`; empty unless the bills were asked for with it, whatever a plain answer tells. */
  readonly state: string;
  readonly billDate: Date;
  readonly billingPeriod: { readonly startDateTime: Date; readonly endDateTime: Date };
  readonly amountDue: CustomerBillAmountModel;
  /** What is still to be paid. */
  readonly remainingAmount: CustomerBillAmountModel;

  constructor(json?: Json, withPaymentState = false) {
    const bill = readRecord(json);
    const period = readRecord(bill['billingPeriod']);
    const unknown = json === undefined ? 0 : NaN;
    this.id = readText(bill['id']);
    this.state = withPaymentState ? readText(bill['state']) : '';
    this.billDate = readDate(bill['billDate']);
    this.billingPeriod = {
      startDateTime: readDate(period['startDateTime']),
      endDateTime: readDate(period['endDateTime']),
    };
    this.amountDue = readAmount(bill['amountDue'], unknown);
    this.remainingAmount = readAmount(bill['remainingAmount'], unknown);
  }

  /** A credit note, which is marked unpaid until it is set off against a bill: nobody has to pay it. */
  get isOpenCredit(): boolean {
    return this.state === CustomerBillState.UNPAID && this.amountDue.value < 0;
  }
}

/** The bills of one billing account. */
export class CustomerBillRootModel {
  /** In the order of the answer. */
  readonly customerBill: readonly CustomerBillModel[];

  constructor(json?: Json, withPaymentState = false) {
    const { customerBill } = readRecord(json);
    this.customerBill = readList(customerBill, (bill) => new CustomerBillModel(bill, withPaymentState));
  }

  hasCustomerBills(): boolean {
    return this.customerBill.length > 0;
  }

  /** The newest first. */
  getAllCustomerBillsOrdered(): CustomerBillModel[] {
    return [...this.customerBill].sort((one, other) => other.billDate.getTime() - one.billDate.getTime());
  }

  /** An empty bill when there is none. */
  getLastCustomerBill(): CustomerBillModel {
    return this.getAllCustomerBillsOrdered()[0] ?? new CustomerBillModel();
  }

  getLastTwelveBills(): CustomerBillModel[] {
    return this.getAllCustomerBillsOrdered().slice(0, 12);
  }

  /** An empty bill when there is none. */
  getCustomerBillById(id: string): CustomerBillModel {
    return this.customerBill.find((bill) => bill.id === id) ?? new CustomerBillModel();
  }

  /** The same without the bills of these ids. */
  without(ids: readonly string[]): CustomerBillRootModel {
    const customerBill = this.customerBill.filter(({ id }) => !ids.includes(id));
    return Object.assign(new CustomerBillRootModel(), { customerBill });
  }

  getInvoicesUnpaid(): CustomerBillModel[] {
    return this.customerBill.filter(({ state }) => state === CustomerBillState.UNPAID);
  }

  /** Whether a payment is in process. */
  checkPendingPaid(): boolean {
    return this.customerBill.some(({ state }) => state === CustomerBillState.ONHOLD);
  }

  /** What remains to be paid of the unpaid bills, to the cent; NaN when one of them doesn't tell. */
  getUnpaidTotalAmount(): number {
    return Number(
      this.getInvoicesUnpaid()
        .reduce((sum, bill) => sum + bill.remainingAmount.value, 0)
        .toFixed(2),
    );
  }

  /** Whether less remains of these bills than when they were read. One that isn't told of is as it was. */
  tellsOfPayment(bills: readonly CustomerBillModel[]): boolean {
    return bills.some(({ id, remainingAmount }) => {
      const now = this.getCustomerBillById(id);
      if (now.state !== CustomerBillState.UNPAID) return now.state !== '';
      return now.remainingAmount.value < remainingAmount.value;
    });
  }

  /** Whether the unpaid bills come to more than the unpaid credit notes, or nobody knows. */
  hasDebt(): boolean {
    const owed = this.getInvoicesUnpaid().map(({ remainingAmount, amountDue }) =>
      Number.isNaN(remainingAmount.value) ? amountDue.value : remainingAmount.value,
    );
    return !(owed.reduce((sum, amount) => sum + amount, 0) <= 0);
  }
}
