import { describe, expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { ServicesPerBillingAccountComponent } from './services-per-billing-account.component';

const lines = [
  { kind: 'mobile' as const, number: '600111222', account: '' },
  { kind: 'mobile' as const, number: '600111333' },
];

describe('the billing accounts', () => {
  it.each([
    ['-', { customer: { customerAccount: [{ id: 'A1' }] } }],
    ['No hemos podido consultarla. Reintentar', { error: { code: 500 } }],
  ])('are there for a line without one, with the IBAN "%s"', async (iban, record) => {
    const { answer, text } = await renderBlock(ServicesPerBillingAccountComponent, {
      module: { literalTitle: 'Cuenta', literalBankAccount: 'IBAN', literalAddress: 'Dirección', literalLine: 'línea' },
      customer: { lines, accounts: { A1: {} } },
    });
    await answer((request) => request.flush(request.request.url.includes('wzqCustomer') ? record : {}));
    expect(text()).toContain(`Cuenta A1 IBAN ${iban} Dirección - 1 línea`);
  });
});
