import { describe, expect, it } from 'vitest';
import { billJson, replyWithBills } from '@testing/bills';
import { Reply, renderBlock } from '@testing/render-block';
import { InvoicesPendingComponent } from './invoices-pending.component';

const NOTHING = 'No tienes facturas pendientes de pago.';
const unpaid = (month: string, amount: number) =>
  billJson(month, amount, { state: 'unpaid', remainingAmount: { value: amount } });

describe('the unpaid bills', () => {
  it.each<[string, Reply, string]>([
    [
      'stand beside a larger credit',
      { customerBill: [unpaid('2024-02', 30), unpaid('2024-03', -40)] },
      'Marzo 2024 Sin pagar (01/02 a 29/02) 30,00 € Abril 2024 (01/03 a 31/03) -40,00 €',
    ],
    [
      'are those of another account where this one owes nothing',
      replyWithBills({ A1: [unpaid('2024-02', -40)], A2: [unpaid('2024-03', 30)] }),
      'Abril 2024 Sin pagar (01/03 a 31/03) 30,00 €',
    ],
    ['are none where there is only a credit', { customerBill: [unpaid('2024-03', -40)] }, NOTHING],
    ['are none in an answer without bills', {}, NOTHING],
    ['are none before the first bill', { error: { code: 103 } }, NOTHING],
    ['are unknown after a refusal', { error: { code: 500 } }, 'No hemos podido cargar esta información. Reintentar'],
  ])('%s', async (_what, answer, shown) => {
    const block = await renderBlock(InvoicesPendingComponent, {
      module: { literalNoPagada: 'Sin pagar', literalTo: 'a' },
      customer: { lines: [{ kind: 'mobile', number: '600111222' }], accounts: { A1: {}, A2: {} } },
    });
    await block.answer(answer);
    expect(block.text()).toBe(shown);
  });
});
