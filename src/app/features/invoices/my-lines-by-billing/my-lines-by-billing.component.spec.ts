import { TestBed } from '@angular/core/testing';
import { billJson, replyWithBills } from '@testing/bills';
import { FakePage, renderBlock } from '@testing/render-block';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { MyLinesByBillingComponent } from './my-lines-by-billing.component';

describe('the lines by account', () => {
  it('keep each bill with its own lines, and lead to the payment of the account that was tapped', async () => {
    const { answer, text, tap, page } = await renderBlock(MyLinesByBillingComponent, {
      module: { textUnpaid: 'Debes', cidLinkPay: '7', Enlaces: [{ cid: '7', Titulo: 'Pagar', url: '/pago.json' }] },
      customer: {
        lines: [
          { kind: 'mobile', number: '600000001', account: 'A1' },
          { kind: 'mobile', number: '600000002', account: 'A2' },
          { kind: 'landline', number: '910000002', account: 'A2' },
        ],
      },
      before: () =>
        vi.spyOn(TestBed.inject(MassiveProfileProvider), 'getAllCustomerSegmentsOrdered').mockResolvedValue('impago'),
    });
    await answer(replyWithBills({ A2: [billJson('2024-03', 22, { state: 'unpaid' })] }));
    expect(text()).toMatch(
      /^Cuenta A2 .*910 000 002.*600 000 002.*Debes 22,00.*marzo 22,00 €.*Cuenta A1 .*600 000 001.*no tienes facturas/,
    );

    page.followLink.mockImplementation(async () => expect(TestBed.inject(BilledAccount).id()).toBe('A2'));
    await tap('Pagar');
    expect(page.followLink).toHaveResolvedTimes(1);
  });

  it('stand below the notice of a debt on an account that has none any more', async () => {
    const { answer, text } = await renderBlock(MyLinesByBillingComponent, {
      module: { textUnpaid: 'Debes' },
      customer: { lines: [{ kind: 'mobile', number: '600000001', account: 'A1' }], accounts: { A1: {}, A2: {} } },
      before: () =>
        vi.spyOn(TestBed.inject(MassiveProfileProvider), 'getAllCustomerSegmentsOrdered').mockResolvedValue('impago'),
    });
    await answer(replyWithBills({ A2: [billJson('2024-03', 22, { state: 'unpaid' })] }));
    expect(text()).toMatch(/^Debes 22,00 .*cuenta A2.*Cuenta A1 .*600 000 001/);
  });

  it.each<[when: string, ask: (block: { tap(label: string): Promise<void>; page: FakePage }) => unknown]>([
    ['the customer asks', ({ tap }) => tap('Reintentar')],
    ['the network is back', ({ page }) => page['tell']('connected')],
  ])("stay when one account's bills fail, which are read again when %s", async (_when, ask) => {
    const block = await renderBlock(MyLinesByBillingComponent, {
      customer: {
        lines: [
          { kind: 'mobile', number: '600000001', account: 'A1' },
          { kind: 'mobile', number: '600000002', account: 'A2' },
        ],
      },
    });
    const { answer, text } = block;
    const bills = replyWithBills({ A1: [billJson('2024-03', 11)], A2: [billJson('2024-03', 22)] });
    await answer((request) =>
      request.request.url.includes('A1') ? request.flush(null, { status: 500, statusText: 'KO' }) : bills(request),
    );
    expect(text()).toMatch(/600 000 001.*No hemos podido .*600 000 002.*22,00 €/);
    await ask(block);
    await answer(bills);
    expect(text()).toMatch(/600 000 001.*11,00 €.*600 000 002.*22,00 €/);
  });
});
