import { afterEach, expect, it, vi } from 'vitest';
import { CustomerBillRootModel } from './customer-bill.model';
import { rememberPayment, withoutCharged } from './earlier-payments';

afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
});

it.each([
  ['keeps a charge for some days', 6, true],
  ['keeps nothing of it after a week, though only the bills are looked at', 8, false],
])('%s', (_what, days, isKept) => {
  const registration = { accountId: 'A1', amount: 45.5, segments: ['600111222'], sentAt: Date.now() };
  rememberPayment({ id: Date.now(), bills: ['F123'], seen: 0, isCharged: true, registration });
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + days * 24 * 3_600_000 });
  withoutCharged(new CustomerBillRootModel());
  expect(localStorage.getItem('cardPayments')?.includes('600111222')).toBe(isKept);
});
