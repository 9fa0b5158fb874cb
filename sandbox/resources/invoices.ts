import { Hono } from 'hono';
import { CUSTOMER_BILL_API } from '../../src/app/shell/http/resource-paths';
import { bases, SandboxContext, SandboxEnv } from '../http';
import { State } from '../state';
import { billCsv, billPdf } from '../world/bill-files';
import { Bill, billRecord, writeBills } from '../world/bills';
import { Account, Customer } from '../world/customer';
import { offerDocuments } from './documents';

/**
 * The bills of an account, the newest first. They are written once: a later change of plan or cycle leaves them alone,
 * and a payment sets `state` and `remaining` on them.
 */
export function billsOf(state: State, customer: Customer, accountId: string): Bill[] {
  const all = state.keep(`bills ${customer.document}`, () =>
    customer.accounts.flatMap((account) => writeBills(customer, account, state.now())),
  );
  return all.filter((bill) => bill.accountId === accountId);
}

export const invoices = new Hono<SandboxEnv>();

invoices.get(`${bases.urlMicroServices}${CUSTOMER_BILL_API.split('?')[0]}`, (c) => {
  const { type, year, 'billingAccount.id': accountId = '' } = c.req.query();
  const all = billsOf(c.get('state'), c.get('session').customer, accountId);
  const asked = type === 'Facturas_Historico' ? all.filter(({ end }) => end.getFullYear() === +year) : all.slice(0, 12);
  const error = asked.length ? { code: 0 } : { code: 103, message: 'Aún no existen facturas disponibles' };
  return c.json({ customerBill: asked.map((bill) => billRecord(bill, !!type)), error });
});

/** Nobody gets the bill of another customer. */
function ownBill<T>(c: SandboxContext, id: string, write: (bill: Bill, account: Account) => T): T | undefined {
  const { customer } = c.get('session');
  for (const account of customer.accounts) {
    const bill = billsOf(c.get('state'), customer, account.id).find((one) => one.id === id);
    if (bill) return write(bill, account);
  }
  return undefined;
}

offerDocuments('Facturas_PDF', (c, id) => ownBill(c, id, billPdf));
offerDocuments('Facturas_CSV', (c, id) => ownBill(c, id, billCsv));
