import { describe, expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { MyAgreementDetailsComponent } from './my-agreement-detail.component';

const module = {
  literalMicroError: 'Ha fallado',
  literalNoPermanencesFirstPart: 'Sin permanencia',
  literalNameGenericPermanence: 'Tu tarifa',
  literalAssociatedTerminal: 'Terminal asociado',
  literalPendingFeesVap: 'Plazos',
  literalPenaltyProductTotal: 'Total',
  literalEnd: 'Termina',
};

const agreement = (name: string, value: string, more = {}) => ({
  name,
  characteristic: [{ name: 'IMPORTE REAL', value }],
  ...more,
});

const sale = {
  id: '7',
  wzqProductType: 'Venta a plazos',
  productCharacteristic: Object.entries({
    'Terminal asociado': 'Nébula',
    MSISDN: '600111222',
    'Cantidad de cuotas a plazo': '10',
    'Número cuotas pendientes': '1',
    'Importe pendiente': '35,50',
  }).map(([name, value]) => ({ name, value })),
  productPrice: [{ prodPriceAlteration: { price: { taxIncludedAmount: '35,50' } } }],
};

async function show(answer: object) {
  const block = await renderBlock(MyAgreementDetailsComponent, { module });
  await block.answer({ customer: { product: [sale] }, ...answer });
  return block;
}

describe('the permanence of a line', () => {
  it('adds what is owed on a device to its agreement and to the total, and invents no end', async () => {
    const bound = { href: '7', agreementPeriod: { endDateTime: '2031-04-01T00:00:00' } };
    const { text, element } = await show({
      Agreement: [agreement('Descuento', '100', bound), agreement('Alta', '50.5'), agreement('Sin importe', '')],
    });
    expect(text()).toContain('Nébula Termina 01/04/2031 Plazos 35,50€ Descuento 100,00€ Total 135,50€');
    expect(text()).toContain('Tu tarifa Alta 50,50€ Total 50,50€ 600 111 222: 186,00€');
    expect([...element.querySelectorAll('details')].map(({ open }) => open)).toEqual([true, false]);
  });

  it.each([
    [{ Agreement: [], customer: {} }, 'Sin permanencia'],
    [{ error: { code: 108 }, customer: {} }, 'Sin permanencia'],
    [{ Agreement: [] }, '600 111 222: 35,50€'],
    // Neither a list nor a code that says so: the line may well be bound.
    [{}, 'Ha fallado'],
    [{ Agreement: [], error: { code: 104 } }, 'Ha fallado'],
    [{ Agreement: [agreement('Alta', 'mucho'), agreement('Otro', '50')] }, 'Otro 50,00€ Total 50,00€ 600 111 222: -€'],
    // Agreements and devices can be read in spite of the code.
    [{ Agreement: [agreement('Alta', '50')], error: { code: 104 } }, 'Alta 50,00€ 600 111 222: 85,50€'],
  ])('answered with %j reads "%s"', async (answer, expected) => {
    expect((await show(answer)).text()).toContain(expected);
  });

  it('asks again after an answer that could not tell', async () => {
    const { tap, answer, text } = await show({ error: { code: 104 } });
    await tap('Reintentar');
    await answer({ error: { code: 205 } });
    expect(text()).toContain('Sin permanencia');
  });
});
