import assert from 'node:assert/strict';
import { test } from 'node:test';
import { billsOf } from './resources/invoices';
import { State } from './state';
import { billCsv } from './world/bill-files';
import './world/shares';

const cents = (amount: string) => Number(amount.replace(/[.,]/g, ''));

void test('every bill has an id of its own, and the rows of its file add up to its amount', () => {
  const state = new State();
  const bills = state.customers.flatMap((customer) =>
    customer.accounts.flatMap(({ id }) => billsOf(state, customer, id)),
  );
  assert.equal(new Set(bills.map(({ id }) => id)).size, bills.length);
  for (const bill of bills) {
    const rows = [...billCsv(bill).matchAll(/;(-?[\d.]+,\d\d)/g)].map(([, amount]) => cents(amount));
    const total = rows.pop();
    assert.match(bill.id, /^J\d{10}$/);
    assert.deepEqual([total, rows.reduce((sum, amount) => sum + amount, 0)], [bill.total, bill.total], bill.id);
  }
});
