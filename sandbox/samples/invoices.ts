/*
 * Samples of the bills, a download and the mobile line's agreements.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, customer, lineOf, ok, today } from '../sample-ground';
import { lineAgreements } from '../world/agreements';
import { billCsv } from '../world/bill-files';
import { billRecord, writeBills } from '../world/bills';

/**
 * At most twelve bills of the first account. The download is the first of them, with its line ends
 * written as "___".
 */
const bills = writeBills(customer, customer.accounts[0], today).slice(0, 12);

export const samples: Samples = {
  [id.CUSTOMER_BILL_MANAGEMENT_SERVICE_ID]: { customerBill: bills.map((bill) => billRecord(bill, true)), ...ok },
  [id.DOWNLOAD_INVOICE_SERVICE_ID]: { invoice: billCsv(bills[0]).replaceAll('\r\n', '___') },
  [`${id.AGREEMENT_SERVICE_ID}Get`]: { Agreement: lineAgreements(lineOf('mobile'), today), ...ok },
};
