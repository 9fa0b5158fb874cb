/*
 * Renders the invoice box with a CMS module made up here, answers its requests for bills and
 * compares the text on screen. Rendering leaves the requests open, so a test has to await its
 * answer before it reads the text. Later changes go through the app's own providers and event bus,
 * and a reload needs an answer of its own. The notice of unpaid bills appears only for a customer
 * whose segments tell of arrears, which is why render takes them as its first argument.
 */
import { TestBed } from '@angular/core/testing';
import { billJson, replyWithBills } from '@testing/bills';
import { renderBlock } from '@testing/render-block';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';
import { rememberPayment } from '@app/domain/bills/earlier-payments';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { InvoiceAmountComponent } from './invoice-amount.component';

/**
 * The rows of the table differ in cycle or month, so that a lookup by the wrong key shows. CICLO_1
 * gives 03/01 for January and 04/02 for February; the 14/01 of CICLO_8 must not turn up.
 */
const module = {
  literalSpinner: 'Cargando',
  literalMicroError: 'Sin datos',
  invoiceMonth: 'Factura de',
  literalCycle: 'Periodo',
  valueSeparatorCycle: 'al',
  literalDateToPaid: 'Cobro',
  textUnpaid: 'Debes',
  unitUnpaid: '€',
  cidLinkPay: '7',
  Enlaces: [{ cid: '7', Titulo: 'Pagar', url: '/pago.json' }],
  jsonField: {
    domiciliationDates: [
      { ciclo: 'CICLO_8', mes: '1', anio: '2024', fechaDomiciliacion: '14/01/2024' },
      { ciclo: 'CICLO_1', mes: '1', anio: '2024', fechaDomiciliacion: '03/01/2024' },
      { ciclo: 'CICLO_1', mes: '2', anio: '2024', fechaDomiciliacion: '04/02/2024' },
    ],
  },
};

/**
 * Gives each account one mobile line of its own, numbered by its position: A1 gets 600000000, A2
 * gets 600000001.
 */
function render(segments = '', accounts = ['A1']) {
  const lines = accounts.map((account, index) => ({ kind: 'mobile' as const, number: `60000000${index}`, account }));
  // The component reads the payment state once, when it is created, so the segments have to be
  // stubbed before that.
  const before = () =>
    vi.spyOn(TestBed.inject(MassiveProfileProvider), 'getAllCustomerSegmentsOrdered').mockResolvedValue(segments);
  return renderBlock(InvoiceAmountComponent, { module, customer: { lines }, before });
}

// What a test leaves in the storage, or a faked clock, would otherwise reach the next test.
afterEach(() => {
  localStorage.clear();
  vi.useRealTimers();
});

describe('the invoice box', () => {
  it('shows the newest bill and the coming one, across the turn of the year', async () => {
    const { answer, text } = await render();
    await answer(replyWithBills({ A1: [billJson('2023-11', 9, { state: 'unpaid' }), billJson('2023-12', 1234.5)] }));
    // The bill of December is charged on 03/01, and the coming one, for 01/01 to 31/01, on 04/02.
    // November is unpaid, yet there is no notice, because the segments are empty here.
    expect(text()).toBe(
      'Factura de enero: 01/01 al 31/01 Cobro 04/02 Factura de diciembre 1.234,50 € Periodo 01/12 al 31/12 Cobro 03/01',
    );
  });

  it('counts on from a first bill of some days, and names no date of a charge to who pays by hand', async () => {
    const { answer, text } = await renderBlock(InvoiceAmountComponent, {
      module,
      customer: {
        lines: [{ kind: 'mobile', number: '600000000' }],
        accounts: { A1: { customerBillingCycleSpecification: { name: 'CICLO_15' }, paymentMean: [] } },
      },
      before: () =>
        vi.spyOn(TestBed.inject(MassiveProfileProvider), 'getAllCustomerSegmentsOrdered').mockResolvedValue(''),
    });
    // A first bill of five days. The coming one has to start on the day after it, 15/03, and last
    // a whole cycle until 14/04, not another five days.
    const billingPeriod = { startDateTime: '2024-03-10', endDateTime: '2024-03-14' };
    await answer(replyWithBills({ A1: [billJson('2024-03', 5, { billingPeriod })] }));
    expect(text()).toBe('Factura de abril: 15/03 al 14/04 Factura de marzo 5,00 € Periodo 10/03 al 14/03');
  });

  it('tells a customer in arrears what is unpaid, until it is paid', async () => {
    const { answer, text, tap, page } = await render('ruRavorav_IMPAGO');
    // Only the unpaid bills count: 15,25 + 15,25 = 30,50. The one on hold adds nothing.
    const states = { '2023-12': 'unpaid', '2023-11': 'unpaid', '2023-10': 'onHold' };
    await answer(
      replyWithBills({ A1: Object.entries(states).map(([month, state]) => billJson(month, 15.25, { state })) }),
    );
    await tap('Debes 30,50 € Pagar');
    expect(page.followLink.mock.calls[0][0].url).toContain('/pago.json');

    // The bills kept from the first answer have to go before the reload is announced, so that it
    // asks for them again and finds the bill paid.
    TestBed.inject(CustomerBillManagementProvider).cleanAllBillManagmentWithStatus();
    TestBed.inject(EventBus).publish(AppEvents.invoiceReload);
    await answer(replyWithBills({ A1: [billJson('2023-12', 15.25, { state: 'paid' })] }));
    expect(text()).toMatch(/^Factura de enero/);
  });

  // A credit of 20 alone is no debt; next to a bill of 30 it leaves 30 - 20 = 10. Where an amount
  // is missing the sum is unknown, so the notice names no figure, not even the 30 that is known.
  it.each([
    ['a credit note alone for no debt', [-20], /^Factura de enero/],
    ['a credit note off the debt', [-20, 30], /^Debes 10,00 € Pagar/],
    ['an amount that is missing for no 0', [undefined, 30], /^Tienes facturas sin pagar. Pagar/],
  ])('takes %s', async (_what, amounts, notice) => {
    const { answer, text } = await render('ruRavorav_IMPAGO');
    // The first amount goes to December and the second to November. Both amount fields get the
    // same value, so the result doesn't depend on which of them is read.
    const bill = (value: number | undefined, index: number) =>
      billJson(`2023-1${2 - index}`, 0, { state: 'unpaid', amountDue: { value }, remainingAmount: { value } });
    await answer(replyWithBills({ A1: amounts.map(bill) }));
    expect(text()).toMatch(notice);
  });

  // The answer still calls both bills unpaid, 10 for December and 20 for November. A payment made
  // with a card takes its bills off that sum of 30, so paying December leaves 20. It has no effect
  // when it names other bills, when the charge isn't certain or when it is eight days old.
  it.each<[string, string[], { isCharged?: boolean; daysLater?: number }, RegExp]>([
    ['all of them', ['2023-12', '2023-11'], {}, /^Factura de enero/],
    ['one of them', ['2023-12'], {}, /^Debes 20,00 € Pagar/],
    ['those of another account', ['F9'], {}, /^Debes 30,00 € Pagar/],
    ['all of them, perhaps', ['2023-12', '2023-11'], { isCharged: false }, /^Debes 30,00 € Pagar/],
    ['all of them, long ago', ['2023-12', '2023-11'], { daysLater: 8 }, /^Debes 30,00 € Pagar/],
  ])('tells what is still owed after a card has paid %s', async (_what, bills, payment, notice) => {
    const { isCharged = true, daysLater = 0 } = payment;
    rememberPayment({ id: 1, bills, seen: 0, isCharged });
    // The payment was remembered at the real time, so the clock has to move after that. Only Date
    // is faked; timers go on as usual while the test awaits its answers.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + daysLater * 24 * 3_600_000 });
    const { answer, text } = await render('ruRavorav_IMPAGO');
    const unpaid = { state: 'unpaid' };
    await answer(replyWithBills({ A1: [billJson('2023-12', 10, unpaid), billJson('2023-11', 20, unpaid)] }));
    expect(text()).toMatch(notice);
  });

  it.each<[string, () => void]>([
    ['has just been chosen', () => undefined],
    ['is being read already', () => TestBed.inject(EventBus).publish(AppEvents.invoiceReload)],
  ])("never shows one account's bill under another that %s", async (_how, readAgain) => {
    const { answer, text, fixture } = await render('', ['A1', 'A2']);
    const reply = replyWithBills({ A1: [billJson('2023-12', 11)], A2: [billJson('2023-12', 22)] });
    await answer(reply);
    expect(text()).toContain('Cuenta A1 11,00 €');

    await TestBed.inject(BilledAccount).choose('A2');
    readAgain();
    await fixture.whenStable();
    // A2 is chosen but has no answer yet. The 11,00 € of A1 must be gone by now, whether or not a
    // reload was announced on top of the choice.
    expect(text()).toBe('Cargando');
    await answer(reply);
    expect(text()).toContain('Cuenta A2 22,00 €');
  });

  it('tells of the debts on other accounts, one after the other, once its own is paid', async () => {
    const { answer, text } = await render('ruRavorav_IMPAGO', ['A1', 'A2', 'A3']);
    const told: string[] = [];
    // The number tells how many accounts have paid, counted from A1. With 0 the notice is about
    // the 10 of A1, with 1 about the 11 of A2, with 2 about the 12 of A3, and with 3 there is
    // none.
    for (const paid of [0, 1, 2, 3]) {
      const bill = (index: number) => [billJson('2023-12', 10 + index, { state: index < paid ? 'paid' : 'unpaid' })];
      TestBed.inject(CustomerBillManagementProvider).cleanAllBillManagmentWithStatus();
      TestBed.inject(EventBus).publish(AppEvents.invoiceReload);
      await answer(replyWithBills({ A1: bill(0), A2: bill(1), A3: bill(2) }));
      // Cuts off the coming bill and all that follows it, which leaves just the notice to compare.
      told.push(text().replace(/ ?Factura de enero.*/, ''));
    }
    expect(told).toEqual([
      'Debes 10,00 € Pagar',
      'Debes 11,00 € Pagar (cuenta A2)',
      'Debes 12,00 € Pagar (cuenta A3)',
      '',
    ]);
  });

  // A3 fails, so the box admits that it couldn't check, and still shows the bill of its own
  // account. Without the segment for arrears no request goes out for A2 or A3.
  it.each<[string, string, string[], RegExp]>([
    [
      "says so when one of them can't be read",
      'ruRavorav_IMPAGO',
      ['A2', 'A3'],
      /^No hemos podido comprobar .*10,00 €/,
    ],
    ['asks nobody else about them', '', [], /^Factura de enero/],
  ])('%s', async (_what, segments, asked, shown) => {
    const { answer, text } = await render(segments, ['A1', 'A2', 'A3']);
    const others: string[] = [];
    const reply = replyWithBills({ A1: [billJson('2023-12', 10)] });
    await answer((request) => {
      // The address names the account. A request for A1 doesn't match, leaves this undefined and
      // gets the usual reply.
      const [other] = /A[23]/.exec(request.request.url) ?? [];
      if (other) others.push(other);
      if (other === 'A3') request.flush(null, { status: 500, statusText: 'KO' });
      else reply(request);
    });
    expect(text()).toMatch(shown);
    expect(others).toEqual(asked);
  });

  it('says nothing of other accounts where it fails itself', async () => {
    const { answer, text } = await render();
    await answer(replyWithBills({ A1: [billJson('2023-12', 10)] }));
    TestBed.inject(CustomerViewProvider).clean();
    TestBed.inject(EventBus).publish(AppEvents.invoiceReload);
    await answer(500);
    // Compares the whole text, so a notice about other accounts next to the error would fail here.
    expect(text()).toBe('Sin datos Reintentar');
  });

  it('takes a refusal for a failure, not for "no bills", and asks again', async () => {
    const { answer, text, tap } = await render();
    // An empty list that comes with an error. Going by the list alone would tell the customer that
    // there are no bills; only the later answer, which has no error, may say so.
    await answer({ customerBill: [], error: { code: 605 } });
    expect(text()).toBe('Sin datos Reintentar');
    await tap('Reintentar');
    await answer(replyWithBills({}));
    expect(text()).toBe('Todavía no tienes facturas.');
  });
});
