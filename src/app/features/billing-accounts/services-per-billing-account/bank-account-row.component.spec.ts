import { describe, expect, it } from 'vitest';
import { type } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { BankAccountRowComponent } from './bank-account-row.component';
import { ServicesPerBillingAccountsCmsModel } from './services-per-billing-account.cms-model';

const VALID = 'es91 2100-0418 4502 0005 1332';
const cms = new ServicesPerBillingAccountsCmsModel().deserializeCmsData({
  literal24Char: 'Faltan cifras',
  literalErrorValidation: 'No es un IBAN',
  literalButtonValidate: 'Guardar',
});

async function edit() {
  const inputs = { cms, accountId: 'A2', iban: '' };
  const block = await renderBlock(BankAccountRowComponent, { inputs, customer: {} });
  await block.tap('Cambiar');
  return block;
}

describe('the bank account of a billing account', () => {
  it.each([
    ['ES91 2100', 'Faltan cifras'],
    ['ES92 2100 0418 4502 0005 1332', 'No es un IBAN'],
    ['FR91 2100 0418 4502 0005 1332', 'No es un IBAN'],
    ['ES91 2100 0418 4502 0005 133A', 'No es un IBAN'],
  ])('refuses %s until the next edit', async (typed, complaint) => {
    const block = await edit();
    await type(block, typed);
    block.element.querySelector('form')?.dispatchEvent(new Event('submit'));
    await block.fixture.whenStable();
    expect(block.text()).toContain(complaint);
    block.server.verify();
    await type(block, VALID);
    expect(block.text()).toBe('- Guardar');
  });

  it('sends the same IBAN again after the code, and shows its mask', async () => {
    const block = await edit();
    await type(block, VALID);
    await block.tap('Guardar');
    const sent: string[] = [];
    await block.answer((request) => {
      const { billingAccount, paymentMean } = request.request.body;
      sent.push(`${billingAccount.id} ${paymentMean.bankAccount.iban}`);
      request.flush({ error: { code: sent.length === 1 ? 501 : 200 } });
    });
    expect(sent).toEqual(Array(2).fill('A2 ES91-2100-0418-45-0200051332'));
    expect(block.text()).toBe('2100 0418 45 02000*****');
  });
});
