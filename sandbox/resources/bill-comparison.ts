/*
 * Announces a bill change for the accounts marked as compared, and compares two bills of an
 * account when asked by their ids.
 */
import { Hono } from 'hono';
import { NBA_POMEL_API, QMX_CUSTOMER_BILLS_API } from '../../src/app/shell/http/resource-paths';
import { bases, failure, SandboxEnv } from '../http';
import { billChangeAction, billComparison } from '../world/bill-comparison';
import { billsOf } from './invoices';

export const billComparisons = new Hono<SandboxEnv>();

billComparisons.get(`${bases.urlMicroServicesOpenapi}${NBA_POMEL_API}nbas`, (c) => {
  const { customer } = c.get('session');
  // Relies on `billsOf` giving the latest bill first, while `billChangeAction` takes the earlier
  // one first: hence the swap.
  const actions = customer.accounts
    .filter(({ isCompared }) => isCompared)
    .map(({ id }) => billsOf(c.get('state'), customer, id))
    .map(([last, previous]) => billChangeAction([previous, last]));
  return c.json(actions);
});

for (const base of [bases.urlMicroQmxOpenApi, bases.urlMicroQmxRoot]) {
  billComparisons.get(`${base}${QMX_CUSTOMER_BILLS_API}customerBills`, (c) => {
    const { idCodeAccount = '', billsId = '' } = c.req.query();
    const bills = billsOf(c.get('state'), c.get('session').customer, idCodeAccount);
    // 'A1-A2' names the earlier bill and then the later one. The hyphen parts them, so an id can't
    // contain one. If either isn't found, the answer is 404.
    const [previous, last] = billsId.split('-').map((id) => bills.find((bill) => bill.id === id));
    return previous && last ? c.json(billComparison([previous, last])) : failure(c, 404, 404, 'Faltan esas facturas');
  });
}
