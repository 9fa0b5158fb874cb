/*
 * Plays one card payment through the sandbox: it asks for the form's address, posts the card and
 * the confirmation, and then tries to register the charge four times. The hash comes straight from
 * the sandbox's state, which has one only after the confirmation.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { MICROSERVICES_BRAND, PSP_API } from '../src/app/shell/http/resource-paths';
import { bases } from './http';
import { cardPayments } from './resources/card-form';
import { billsOf } from './resources/invoices';
import { open } from './test-browser';

const base = `${bases.urlMicroServices}${PSP_API}${MICROSERVICES_BRAND}`;
const id = '70080001';

void test('a payment is registered once, and only with the hash and the amount that were paid', async () => {
  const { state, send, signIn } = open();
  await signIn('33333333P');
  // A function and not a value, because the last checks need the bills as they stand after the
  // registration.
  const unpaid = () => billsOf(state, state.findCustomer('33333333P')!, id).filter((bill) => bill.state === 'unpaid');
  // `remaining` is divided by 100 to go from cents to euros: 2500 + 2050 becomes '45.5'.
  const importe = String(unpaid().reduce((sum, { remaining }) => sum + remaining, 0) / 100);
  const { url } = (await send('GET', `${base}/getUrlRecobro?importe=${importe}&billingAccount=${id}`)).body;
  const [form] = url.split('?');
  await send('POST', `${form}/tarjeta`, new URLSearchParams({ pan: '4000000000001111' }));
  await send('POST', `${form}/confirmar`, new URLSearchParams());

  const [{ hash }] = cardPayments(state);
  const paid = { importe, hash, billingAccount: { id }, customerBill: unpaid().map((bill) => bill.id.slice(1)) };
  const results = [];
  // The right body comes third: its success shows that the two refusals left the payment usable,
  // and its repetition must fail.
  for (const body of [{ ...paid, hash: 'otro' }, { ...paid, importe: '1' }, paid, paid]) {
    results.push((await send('POST', `${base}/recobro`, body)).body.result);
  }
  assert.deepEqual(results, ['KO', 'KO', 'OK', 'KO']);
  assert.deepEqual(unpaid(), []);
  assert.doesNotMatch(JSON.stringify(state.log), new RegExp(`${hash}|4000000000001111`));
});
