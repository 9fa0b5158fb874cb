import dayjs from 'dayjs';
import { describe, expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { BrivonaEnergiaProductosComponent } from './brivona-energia-productos/brivona-energia-productos.component';
import { EnergyPromotionComponent } from './energy-promotion/energy-promotion.component';

describe('the list of energy contracts', () => {
  it('holds those that run, are on their way or ended within the limit', async () => {
    const ended = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DDTHH:mm:ss');
    const contracts = [
      ['activo', 'active'],
      ['borrador', 'draft'],
      ['raro', 'blocked'],
      ['reciente', 'terminated', ended(90)],
      ['antiguo', 'terminated', ended(91)],
      ['sinfecha', 'terminated'],
    ].map(([supply_point_code_raw, state, termination_date]) => ({ supply_point_code_raw, state, termination_date }));
    const { answer, element } = await renderBlock(BrivonaEnergiaProductosComponent, {
      module: { flagStatusActive: 'active', flagStatusDraft: 'draft', flagStatusTerminated: 'terminated' },
      customer: {},
    });
    await answer({ contracts });
    const codes = [...element.querySelectorAll('dl > :last-child dd')].map((code) => code.textContent);
    expect(codes).toEqual(['activo', 'borrador', 'reciente']);
  });
});

describe('the promotions of energy', () => {
  const pictures = ['GasFirstOption', 'GasMoreHome', 'LuzFirstOption', 'LuzMoreHome'];
  const module = {
    arrayStates: 'active, draft, en trámite',
    literalPromoGas: 'gas',
    literalPromoElectricity: 'electricity',
    Imagenes: pictures.map((name) => ({ cid: name, Imagen: `/${name}` })),
    ...Object.fromEntries(pictures.map((name) => [`cidImage${name}`, name])),
  };
  const having = (product_type: string, state: string) => ({ contracts: [{ product_type, state }] });

  it.each<[reply: number | object, expected: string[], keys?: object]>([
    [having('gas', 'draft'), ['GasMoreHome', 'LuzFirstOption']],
    [having('electricity', 'active'), ['GasFirstOption', 'LuzMoreHome']],
    [having('gas', 'en trámite'), ['GasMoreHome', 'LuzFirstOption']],
    [having('gas', 'terminated'), ['GasFirstOption', 'LuzFirstOption']],
    [having('solar', 'active'), []],
    [500, ['GasFirstOption', 'LuzFirstOption']],
    [{}, ['LuzFirstOption'], { literalPromoGas: '', literalPromoElectricity: '' }],
  ])('after %j are %j', async (reply, expected, keys) => {
    const { answer, element } = await renderBlock(EnergyPromotionComponent, {
      module: { ...module, ...keys },
      customer: {},
    });
    await answer(reply);
    expect([...element.querySelectorAll('img')].map(({ src }) => src.split('/').at(-1))).toEqual(expected);
  });
});
