import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { afterEach, expect, it, vi } from 'vitest';
import { claimRegistration, findUnregistered, rememberPayment } from '@app/domain/bills/earlier-payments';
import { billJson } from '@testing/bills';
import { renderBlock } from '@testing/render-block';
import { PaymentRegister } from './payment-register';

@Component({ template: '', providers: [PaymentRegister], changeDetection: ChangeDetectionStrategy.OnPush })
class PageComponent {
  readonly register = inject(PaymentRegister);
}

const owed = (value: number) => billJson('2024-03', 99, { id: 'F123', state: 'unpaid', remainingAmount: { value } });
const paid = billJson('2024-03', 99, { id: 'F123', state: 'paid' });
/** Another window is quicker. */
const claim = () => findUnregistered().forEach(claimRegistration);

/** As the payment leaves it when the register gives no answer. */
function loseRegistration(): void {
  const segments = ['600111222', '', '2024-04-02', '77', '', '45.5', 'C1', 'abc'];
  const registration = { accountId: 'A1', amount: 45.5, segments, sentAt: Date.now() };
  rememberPayment({ id: Date.now(), bills: ['F123'], seen: 0, isCharged: true, registration });
}

afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
});

interface Lost {
  minutes?: number;
  bill?: object;
  accounts?: string[];
  meanwhile?: () => void;
}

it.each<[string, Lost, number]>([
  ['has been lost', {}, 1],
  ['may still be on its way', { minutes: 4 }, 0],
  ['is of a bill that is paid by now', { bill: paid }, 0],
  ['is of a bill of which less is owed by now', { bill: owed(40) }, 0],
  ["is another customer's", { accounts: ['A2'] }, 0],
  ['is sent by another window', { meanwhile: claim }, 0],
])('registers a charge again, once, where the first try %s', async (_what, lost, times) => {
  const { minutes = 6, bill = owed(45.5), accounts = ['A1'], meanwhile } = lost;
  loseRegistration();
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * 60_000 });
  const { fixture, answer } = await renderBlock(PageComponent, { module: {} });
  const bodies: unknown[] = [];
  for (let opening = 0; opening < 2; opening++) {
    void fixture.componentInstance.register.registerLost(accounts);
    await answer((request) => {
      if (request.request.method === 'POST') bodies.push(request.request.body);
      else meanwhile?.();
      request.flush({ customerBill: [bill], error: { code: 0 } });
    });
  }
  const body = { importe: '45.5', hash: 'abc', billingAccount: { id: 'A1' }, customerBill: ['123'] };
  expect(bodies).toEqual(Array(times).fill(expect.objectContaining(body)));
});

it('gives up after a week, when the money may have gone back, however often it has tried', async () => {
  loseRegistration();
  const { fixture, answer } = await renderBlock(PageComponent, { module: {} });
  const charged = Date.now();
  vi.useFakeTimers({ toFake: ['Date'] });
  const triedOn: number[] = [];
  for (const day of [1, 6, 8, 60]) {
    vi.setSystemTime(charged + day * 24 * 3_600_000);
    void fixture.componentInstance.register.registerLost(['A1']);
    await answer((request) => {
      if (request.request.method === 'POST') triedOn.push(day);
      request.flush({ customerBill: [owed(45.5)], error: { code: 1 } });
    });
  }
  expect(triedOn).toEqual([1, 6]);
  expect(localStorage.getItem('cardPayments')).not.toContain('600111222');
});
