import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { WebFrameComponent } from '@app/cms/frame/web-frame.component';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { rememberPayment } from '@app/domain/bills/earlier-payments';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { billJson } from '@testing/bills';
import { useCustomerView } from '@testing/customer-view';
import { setEnvironment } from '@testing/environment';
import { Reply, renderBlock } from '@testing/render-block';
import { InvoicePaymentComponent } from './invoice-payment.component';

const module = {
  literalTitleOkPay: 'Pagado',
  literalTitleErrorPay: 'Rechazado',
  literalMicroPSPError: 'Sin pasarela',
  css: 'nuestro.css',
  cssPreprod: 'pruebas.css',
};
const FORM = 'https://pago.test/form?back=Result/OK/&urlCss=suyo.css&b=2';
const BANK = 'https://banco.test/';
const PAID = 'https://app.test/Result/OK/600111222/x/2024-04-02/77/XX1111/45.5/C1/abc';
const unpaid = (id: string, value: number) =>
  billJson('2024-03', 99, { id, state: 'unpaid', remainingAmount: { value } });

async function open(customerBill = [unpaid('F123', 45.5)], url = FORM) {
  const block = await renderBlock(InvoicePaymentComponent, {
    module,
    customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
  });
  const formRequests: string[] = [];
  await block.answer((request) => {
    if (request.request.url.includes('getUrlRecobro')) formRequests.push(request.request.url);
    request.flush({ customerBill, url });
  });
  const frame = block.fixture.debugElement.query(By.directive(WebFrameComponent))?.injector.get(WebFrameComponent);
  const load = (...addresses: string[]) =>
    addresses.forEach((href) => frame.loaded.emit({ contentWindow: { location: { href } } } as HTMLIFrameElement));
  return { ...block, formRequests, load };
}

/** The customer taps into the form, of which a browser tells as of a window that is left. */
async function touch({
  element,
  fixture,
}: Pick<Awaited<ReturnType<typeof open>>, 'element' | 'fixture'>): Promise<void> {
  document.body.append(element);
  element.querySelector('iframe')?.focus();
  window.dispatchEvent(new Event('blur'));
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();
}

afterEach(() => {
  // Whoever leaves the form leaves word of it.
  TestBed.resetTestingModule();
  localStorage.clear();
  vi.useRealTimers();
});

describe('invoice-payment', () => {
  it.each([
    [
      [unpaid('F123', 45.5)],
      '45,50',
      'importe=45.5&msisdn=600111222&tipoPago=Tarjeta&billingAccount=A1&numFactura=123&',
    ],
    [[unpaid('F1', 0.1), unpaid('F2', 0.2)], '0,30', /importe=0\.3&.*numFactura=0&/],
  ])('asks for the form of what remains to be paid, in our style', async (bills, shown, query) => {
    const { text, element, formRequests } = await open(bills);
    expect(text()).toContain(`${shown} €`);
    expect(formRequests[0]).toMatch(query);
    expect(element.querySelector('iframe')?.src).toBe(FORM.replace('suyo', 'nuestro'));
  });

  it.each([
    ['a paid bill', [billJson('2024-03', 20, { state: 'paid' })], 'No tienes nada pendiente de pago.'],
    ['a credit note above the unpaid bill', [unpaid('F1', 30), unpaid('F2', -40)], /tus abonos cubren/],
  ])('asks for no form with nothing to pay: %s', async (_case, bills, told) => {
    const { text, formRequests } = await open(bills);
    expect(text()).toMatch(told);
    expect(formRequests).toEqual([]);
  });

  it.each<[string, Record<string, Reply>, RegExp, string | undefined]>([
    ['that of the line first', { A1: [unpaid('F1', 5)], A2: [unpaid('F2', 7)], A3: 500 }, /^5,00 €$/, 'A1'],
    ['then the first other one that owes', { A1: [], A2: [], A3: [unpaid('F3', 7)] }, /^7,00 € .*cuenta A3\.$/, 'A3'],
    ['that one though another fails', { A1: [], A2: 500, A3: [unpaid('F3', 7)] }, /^7,00 € .*cuenta A3\.$/, 'A3'],
    ["none while one of them can't be read", { A1: [], A2: [], A3: 500 }, /^Sin pasarela/, undefined],
    ['none where none owes', { A1: [], A2: [], A3: [] }, /^No tienes nada pendiente/, undefined],
    ['none again that a card has just paid', { A1: [], A2: [unpaid('F9', 7)], A3: [] }, /No lo repitas/, undefined],
  ])('pays one account: %s', async (_which, bills, shown, account) => {
    rememberPayment({ id: 1, bills: ['F9'], seen: 0, isCharged: true });
    const block = await renderBlock(InvoicePaymentComponent, {
      module,
      customer: { lines: [{ kind: 'mobile', number: '600111222' }], accounts: { A1: {}, A2: {}, A3: {} } },
    });
    let paid: string | null | undefined;
    await block.answer((request) => {
      const { searchParams } = new URL(request.request.url, location.href);
      const reply = bills[searchParams.get('billingAccount.id') ?? ''];
      if (!reply) paid = searchParams.get('billingAccount');
      if (typeof reply === 'number') request.flush(null, { status: reply, statusText: 'KO' });
      else request.flush({ customerBill: reply, url: FORM });
    });
    expect(block.text()).toMatch(shown);
    expect(paid).toBe(account);
  });

  it('takes an unpaid bill of which nobody says what remains neither for paid nor for free', async () => {
    const { text, formRequests } = await open([billJson('2024-03', 20, { state: 'unpaid' })]);
    expect(text()).toBe('Sin pasarela Reintentar');
    expect(formRequests).toEqual([]);
  });

  it('lets nobody leave unasked from the first touch of the form until its result', async () => {
    const block = await open();
    const question = TestBed.inject(LeaveQuestion);
    const isHeld = () => [question.isOpen, !dispatchEvent(new Event('beforeunload', { cancelable: true }))];
    expect(isHeld()).toEqual([false, false]);
    await touch(block);
    expect(isHeld()).toEqual([true, true]);
    block.load(FORM, 'https://app.test/Result/KO/1');
    expect(isHeld()).toEqual([false, false]);
  });

  it('leaves word for the way back in when the session ends within the form, and only then', async () => {
    const block = await open();
    const endSession = () => {
      TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired);
      return TestBed.inject(ChangesUnderWay).takeCutOff()?.title;
    };
    expect(endSession()).toBeUndefined();
    await touch(block);
    expect(endSession()).toBe('Puede que ya hayas pagado');
    block.load(FORM, 'https://app.test/Result/KO/1');
    await block.fixture.whenStable();
    expect(endSession()).toBeUndefined();
  });

  it.each<[string, string[], { later?: number; bills?: unknown[] }, RegExp]>([
    ['that was left', [], {}, /^Puede que ya hayas pagado .*no sabemos/],
    ['that was left long ago', [], { later: 16 }, /45,50/],
    ['that was left at the bank', [FORM, BANK], { later: 16 }, /^Puede que ya hayas pagado .*no sabemos/],
    ['that was left at the bank long ago', [FORM, BANK], { later: 25 * 60 }, /45,50/],
    ['that was refused', [FORM, 'https://app.test/Result/KO/1'], {}, /45,50/],
    [
      'that was charged and not registered',
      [FORM, PAID],
      { later: 10_000 },
      /^Puede que ya hayas pagado .*No lo repitas/,
    ],
    ['that was charged more than a week ago', [FORM, PAID], { later: 8 * 24 * 60 }, /^45,50/],
    ['of another bill', [FORM, PAID], { bills: [unpaid('F9', 7)] }, /7,00/],
    ['beside which more is owed', [FORM, PAID], { bills: [unpaid('F123', 45.5), unpaid('F9', 7)] }, /^7,00/],
  ])('warns of an earlier payment that may have gone through: one %s', async (_case, loads, again, shown) => {
    const block = await open();
    await touch(block);
    block.load(...loads);
    await block.answer(503);
    TestBed.resetTestingModule();
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + (again.later ?? 1) * 60_000 });
    const { text, formRequests, tap, answer, element } = await open(again.bills as never);
    expect(text()).toMatch(shown);
    if (formRequests.length) return;
    // Another try to register it has dropped theirs.
    useCustomerView({ lines: [{ kind: 'mobile', number: '600111222' }] });
    await tap('Pagar de todos modos');
    await answer({ customerBill: [unpaid('F123', 45.5)], url: FORM });
    expect(element.querySelector('iframe')).not.toBeNull();
  });

  it('registers a payment again whose first try was lost, and keeps nothing of the card', async () => {
    const block = await open();
    block.load(FORM, PAID);
    await block.answer(503);
    expect(localStorage.getItem('cardPayments')).not.toContain('XX1111');
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 6 * 60_000 });
    TestBed.resetTestingModule();
    const lines = [{ kind: 'mobile' as const, number: '600111222' }];
    const { answer } = await renderBlock(InvoicePaymentComponent, { module, customer: { lines } });
    const bodies: unknown[] = [];
    await answer((request) => {
      if (request.request.method === 'POST') bodies.push(request.request.body);
      request.flush({ customerBill: [unpaid('F123', 45.5)], url: FORM, error: { code: 0 } });
    });
    const body = { importe: '45.5', hash: 'abc', billingAccount: { id: 'A1' }, customerBill: ['123'] };
    expect(bodies).toEqual([expect.objectContaining(body)]);
    expect(localStorage.getItem('cardPayments')).not.toContain('abc');
  });

  it('keeps a charge that was not registered while another payment of its bill is in process', async () => {
    const block = await open();
    block.load(FORM, PAID);
    await block.answer(503);
    TestBed.resetTestingModule();
    await open([billJson('2024-03', 99, { id: 'F123', state: 'onHold' })]);
    expect(localStorage.getItem('cardPayments')).toContain('abc');
  });

  it('asks for another form when the customer comes back to one that has run out', async () => {
    const { answer, formRequests } = await open();
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 16 * 60_000 });
    document.dispatchEvent(new Event('visibilitychange'));
    await answer((request) => {
      if (request.request.url.includes('getUrlRecobro')) formRequests.push(request.request.url);
      request.flush({ customerBill: [unpaid('F123', 45.5)], url: FORM });
    });
    expect(formRequests).toHaveLength(2);
  });

  it('pays what another account owes, though the line in view has none', async () => {
    const lines = [{ kind: 'mobile' as const, number: '600111222', account: '' }];
    const block = await renderBlock(InvoicePaymentComponent, { module, customer: { lines, accounts: { A2: {} } } });
    await block.answer({ customerBill: [unpaid('F2', 7)], url: FORM });
    expect(block.text()).toMatch(/^7,00 € .*cuenta A2\.$/);
  });

  it('says so where another debt has taken the place of one that was paid in another window', async () => {
    const bills: Record<string, object[]> = { A1: [unpaid('F1', 5)], A2: [unpaid('F2', 7)] };
    const block = await renderBlock(InvoicePaymentComponent, {
      module,
      customer: { lines: [{ kind: 'mobile', number: '600111222' }], accounts: { A1: {}, A2: {} } },
    });
    const answer = () =>
      block.answer((request) => {
        const account = new URL(request.request.url, location.href).searchParams.get('billingAccount.id') ?? '';
        request.flush({ customerBill: bills[account], url: FORM });
      });
    await answer();
    rememberPayment({ id: 2, bills: ['F1'], seen: 0, isCharged: true });
    await touch(block);
    await answer();
    expect(block.text()).toContain('cuenta A2');
    expect(block.alerts).toEqual([expect.stringContaining('Mira lo que queda')]);
  });

  it('warns at the first touch, once, of what was paid in another window since', async () => {
    const block = await open();
    const isInForm = () => TestBed.inject(LeaveQuestion).isOpen;
    rememberPayment({ id: 1, bills: ['F123'], seen: 0, isCharged: true });
    await touch(block);
    await block.answer({ customerBill: [unpaid('F123', 45.5)] });
    expect(block.text()).toMatch(/^Puede que ya hayas pagado .*No lo repitas/);
    expect(isInForm()).toBe(false);
    await block.tap('Pagar de todos modos');
    await block.answer({ customerBill: [unpaid('F123', 45.5)], url: FORM });
    await touch(block);
    expect(isInForm()).toBe(true);
  });

  const paid = { customerBill: [billJson('2024-03', 99, { id: 'F123', state: 'paid' })] };
  it.each<[string, Reply, number, RegExp, string | undefined]>([
    ['has paid', paid, 1, /^No tienes nada pendiente/, 'Mira lo que queda'],
    ['has paid a part', { customerBill: [unpaid('F123', 7.25)], url: FORM }, 1, /7,25/, 'Mira lo que queda'],
    ['has paid, but the answer comes late', paid, 4, /45,50/, 'sal y vuelve a entrar'],
    ['has paid nothing', { customerBill: [unpaid('F123', 45.5)] }, 1, /45,50/, undefined],
    ["can't be asked about", 503, 1, /45,50/, undefined],
    ["isn't told of", { customerBill: [{}] }, 1, /45,50/, undefined],
  ])('looks before an old form is used whether somebody %s', async (_who, reply, seconds, shown, told) => {
    const block = await open();
    const toFake = ['Date', 'setTimeout', 'clearTimeout'] as const;
    vi.useFakeTimers({ toFake: [...toFake], now: Date.now() + 3 * 60_000, shouldAdvanceTime: true });
    await touch(block);
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    await block.answer(reply);
    expect(block.text()).toMatch(shown);
    expect(block.alerts).toEqual(told ? [expect.stringContaining(told)] : []);
    expect(TestBed.inject(LeaveQuestion).isOpen).toBe(shown.test('45,50'));
  });

  it.each(['', 'javascript:alert(1)', 'data:text/html,pago'])('frames nothing at "%s"', async (url) => {
    const { text, element } = await open(undefined, url);
    expect(text()).toContain('Sin pasarela');
    expect(element.querySelector('iframe')).toBeNull();
  });

  it('registers a payment once, and takes no other page for its result', async () => {
    const { load, answer, alerts, page } = await open();
    const reload = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.invoiceReload, reload);
    const bodies: unknown[] = [];
    load(FORM, 'https://app.test/confirmar', FORM, PAID, PAID);
    await answer((request: TestRequest) => {
      bodies.push(request.request.body);
      request.flush({ error: { code: 0 } });
    });
    expect(bodies).toEqual([
      {
        importe: '45.5',
        msisdn: '600111222',
        coComercio: 'C1',
        numOpOrigen: '77',
        fechaOpOrigen: '2024-04-02',
        numeroCifrado: 'abc',
        mascara: 'XX1111',
        canal: 'ruravorav',
        hash: 'abc',
        billingAccount: { id: 'A1' },
        customerBill: ['123'],
      },
    ]);
    expect(alerts).toEqual(['Pagado']);
    expect(reload).toHaveBeenCalledOnce();
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it.each<[string, Reply]>([
    ['answers 200', { error: { code: 200 } }],
    ['says nothing', {}],
    ['is out of reach', (request) => request.error(new ProgressEvent('error'))],
  ])('tells the customer not to pay again when the register %s', async (_case, reply) => {
    const { load, answer, alerts } = await open();
    load(FORM, PAID);
    await answer(reply);
    expect(alerts).toEqual([expect.stringMatching(/aún no consta en tus facturas\. No lo repitas\.$/)]);
  });

  it.each<[string, string, boolean, string[]]>([
    ["the backend's page in the frame", 'https://servicios.test', true, ['Rechazado']],
    ['a page of another origin', 'https://otro.test', true, []],
    ['another window', 'https://servicios.test', false, []],
  ])('takes a result that it cannot read from %s', async (_case, origin, isFrame, told) => {
    setEnvironment({ env: { urlMicroServices: 'https://servicios.test/api/' } });
    const { element, alerts, load } = await open();
    document.body.append(element);
    load('');
    const source = isFrame ? element.querySelector('iframe')?.contentWindow : window;
    const data = 'https://servicios.test/Result/KO/1';
    dispatchEvent(new MessageEvent('message', { source, origin, data }));
    expect(alerts).toEqual(told);
  });

  it('registers nothing for a refused card', async () => {
    const { load, server, alerts } = await open();
    load(FORM, 'https://app.test/Result/KO/1');
    expect(alerts).toEqual(['Rechazado']);
    server.verify();
  });
});
