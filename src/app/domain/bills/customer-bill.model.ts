import { readDate } from '@app/shell/json/read-date';
import { Json, readList, readNumber, readRecord } from '@app/shell/json/read-json';

/** One bill; without an answer to read it from, one of 0 euros. */
export class CustomerBillModel {
  /** A bill without a date counts as today's. */
  readonly billDate: Date;
  readonly amountDue: { readonly value: number };

  constructor(json?: Json) {
    const bill = readRecord(json);
    this.billDate = readDate(bill['billDate']);
    this.amountDue = { value: readNumber(readRecord(bill['amountDue'])['value']) };
  }
}

/** The bills of one billing account. */
export class CustomerBillRootModel {
  readonly customerBill: readonly CustomerBillModel[];

  constructor(json?: Json) {
    this.customerBill = readList(readRecord(json)['customerBill'], (bill) => new CustomerBillModel(bill));
  }
}
