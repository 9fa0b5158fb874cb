import assert from 'node:assert/strict';
import { test } from 'node:test';
import { createSandbox } from './app';
import { bases } from './http';
import { State } from './state';

const repeated = (values: string[]) => values.filter((value, index) => values.indexOf(value) !== index);

void test('no two features’ customers share a document, an id, an account or a line', () => {
  const { customers } = new State();
  const lines = customers.flatMap((customer) => customer.lines);
  assert.deepEqual(repeated(customers.flatMap(({ document, id }) => [document, id])), []);
  assert.deepEqual(repeated(customers.flatMap(({ accounts }) => accounts.map(({ id }) => id))), []);
  assert.deepEqual(repeated(lines.map(({ kind, number }) => (kind.startsWith('tv') ? kind + number : number))), []);
});

void test('the log keeps no secret, under whatever name it travels', async () => {
  const state = new State();
  const names = ['pin', 'parentalPIN', 'PUK', 'newPin', 'iban', 'accountNumber', 'cardNumber', 'cvv', 'newPassword'];
  const body = {
    shipping: 'visible',
    fields: Object.fromEntries(names.map((name) => [name, 4711])),
    pairs: names.map((name) => ({ name, value: '4711' })),
  };
  const query = names.map((name) => `${name}=4711`).join('&');
  await createSandbox(state).request(`${bases.urlMicroServices}any?${query}&ping=visible`, {
    method: 'POST',
    body: JSON.stringify(body),
  });
  const logged = JSON.stringify(state.log);
  assert.doesNotMatch(logged, /4711/);
  assert.equal(logged.match(/visible/g)?.length, 2);
});
