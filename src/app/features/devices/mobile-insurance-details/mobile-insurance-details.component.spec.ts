import dayjs from 'dayjs';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { renderBlock } from '@testing/render-block';
import { MobileInsuranceDetailsComponent } from './mobile-insurance-details.component';

const module = {
  literalErrorMessage: 'Ha fallado',
  literalIdCustomDiscount: 'PROPIO',
  literalCustomDiscount: '$1 % durante $2 meses',
  activationDate: '01/04/2022',
  cidExtLinkZurich: '1',
  cidExtLinkICP: '2',
  Enlaces: [
    { cid: '1', tipo: 'Externo', Titulo: 'Aseguradora', url: 'https://seguro.example/?t=' },
    { cid: '2', tipo: 'Externo', Titulo: 'Taller', url: 'https://taller.example/' },
  ],
};

async function show(activated: string, orderItemPriceAlteration: object[] = [], state = '') {
  const block = await renderBlock(MobileInsuranceDetailsComponent, {
    module,
    customer: { lines: [{ kind: 'mobile', number: '600000001' }] },
    params: [give(SharedNavParamKey.idProductMoreInfo, '35')],
  });
  const product = { productCharacteristic: [{ name: 'fechaActivacion', value: activated }] };
  await block.answer({
    productOrder: [{ orderItem: [{ id: '35', state, product, orderItemPrice: { orderItemPriceAlteration } }] }],
  });
  return block;
}

afterEach(() => vi.restoreAllMocks());

describe('the insurance of a device', () => {
  it.each([
    ['01-04-2022', 'Taller'],
    ['02-03-2022', 'Taller'],
    ['01-05-2022', 'Aseguradora'],
    ['', 'Aseguradora'],
  ])('that began on "%s" is repaired by "%s"', async (activated, expected) => {
    expect((await show(activated)).text()).toContain(expected);
  });

  it('is named in words while it is new', async () => {
    expect((await show('', [], 'PENDIENTE')).text()).toContain('Pendiente');
  });

  it('shows the discounts that still run', async () => {
    const endingIn = (days: number) => dayjs().add(days, 'day').format('DD-MM-YYYY');
    const { text } = await show('', [
      { name: 'Acabado', recurringChargePeriod: endingIn(0) },
      { description: 'PROPIO', priority: 50, applicationDuration: 3, recurringChargePeriod: endingIn(1) },
    ]);
    expect(text()).toContain('50 % durante 3 meses');
    expect(text()).not.toContain('Acabado');
  });

  it("opens the insurer's site in a tab of the tap itself, and closes that when there is no token", async () => {
    const tab = { close: vi.fn(), location: { replace: vi.fn() } };
    const open = vi.spyOn(window, 'open').mockReturnValue(tab as unknown as Window);
    const { tap, answer, alerts } = await show('');
    await tap('Aseguradora');
    expect(open).toHaveBeenCalledOnce();
    await answer(500);
    expect(tab.close).toHaveBeenCalledOnce();
    expect(alerts).toEqual(['Ha fallado']);

    await tap('Aseguradora');
    await answer((request) => {
      expect(request.request.body.token).toBe('{"documentId":"12345678Z", "customerName":"Ana"}');
      request.flush({ token: 'abc' });
    });
    expect(tab.location.replace).toHaveBeenCalledWith('https://seguro.example/?t=abc');
  });
});
