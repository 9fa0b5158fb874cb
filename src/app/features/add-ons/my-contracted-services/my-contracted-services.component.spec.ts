import { describe, expect, it } from 'vitest';
import { productJson, useCatalogue } from '@testing/catalogue';
import { renderBlock } from '@testing/render-block';
import { MyContractedServicesComponent } from './my-contracted-services.component';

const module = {
  literalActivate: 'Desde',
  literalPendent: 'Pendiente',
  literalSuspended: 'Suspendido',
  literalPedding: 'PEN',
  stateImpago: 'IMPAGO',
};

describe('the services of a line', () => {
  it.each([
    // The editors left the other codes empty, which must match no customer.
    ['', '', 'Desde 01/04/2022', false],
    ['', 'PEN', 'Pendiente', false],
    ['IMPAGO', '', 'Suspendido', true],
  ])('for a customer in "%s" and an insurance in "%s" read "%s"', async (payments, state, expected, isLocked) => {
    const { answer, element } = await renderBlock(MyContractedServicesComponent, {
      module,
      customer: {
        lines: [{ kind: 'mobile', number: '600000001', components: ['C_1', 'C_2'] }],
        characteristics: { ESTADO_COBRO: payments },
      },
      before: () => useCatalogue([productJson('C_1', 'Bono', { VISIBLE: 'SI' }), productJson('C_2', 'Oculto')]),
    });
    const productCharacteristic = [
      { name: 'marcaModeloColor', value: 'Nébula' },
      { name: 'fechaActivacion', value: '01-04-2022' },
    ];
    await answer({ productOrder: [{ orderItem: [{ id: '35', state, product: { productCharacteristic } }] }] });
    const rows = [...element.querySelectorAll('button')];
    expect(rows.map((row) => [row.querySelector('.tag')?.textContent, row.disabled])).toEqual([
      [expected, isLocked],
      ['Desde 01/01/2020', false],
    ]);
  });

  it('keep the add-ons when the insurances are refused, and don’t read as none', async () => {
    const customer = { lines: [{ kind: 'mobile' as const, number: '600000001', components: ['C_1'] }] };
    const { answer, text } = await renderBlock(MyContractedServicesComponent, {
      module,
      customer,
      before: () => useCatalogue([productJson('C_1', 'Bono', { VISIBLE: 'SI' })]),
    });
    await answer({ error: { code: 500 } });
    expect(text()).toMatch(/Bono.*No hemos podido cargar tus seguros/);
  });
});
