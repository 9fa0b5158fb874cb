import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { JsonRecord } from '@app/shell/json/read-json';
import { productJson, useCatalogue } from '@testing/catalogue';
import { pick } from '@testing/form-input';
import { rateJson, ratesAnswer } from '@testing/rates';
import { renderBlock } from '@testing/render-block';
import { ChangeRateCmsModel } from '../change-rate/change-rate.cms-model';
import { ChangeRateRefactorComponent } from './change-rate-refactor.component';
import { RateChoice, changeRateFlow } from './destination-rate.model';

const [FIRST, SECOND, EXTRA, LANDLINE] = ['600000001', '600000002', '600000003', '910000004'];

const row = (id: string, prices: Record<string, string>, more = {}) => ({
  id,
  name: `Tarifa ${id}`,
  prices: Object.entries(prices).map(([id, price]) => ({ id, price })),
  ...more,
});

const module = {
  literalPack: 'Paquete',
  literalButton: 'Continuar',
  literalMicroError: 'Fallo',
  literalNoCompatibleRates: 'Sin tarifas',
  literalErrorCantChange: 'No puedes',
  literalOrderInProgress: 'Pedido en curso',
  jsonField: {
    monoline: {
      arrayComponentsIds: ['C_1', 'C_2', 'C_7'],
      lineaPack: [
        row('1', { F1: '20' }, { availableRates: ['2', 'sinPrecio', 'sinOferta', 'sinFila'] }),
        row('2', { F1: '30,5', F2: '99' }),
        row('sinPrecio', { F2: '99' }),
        row('sinOferta', { F1: '99' }),
      ],
      cambioCaudal: [
        row('F1', { 1: '20' }, { fiberAgrupations: ['804'], availableRates: ['F2'] }),
        row('F2', { 1: '27', F1: '15' }, { fiberAgrupations: ['p900'] }),
      ],
      restoLineasMoviles: [
        row('7', { priceId: '5' }, { availableRates: ['8'], increaseTo: { name: '25 GB' } }),
        row('8', { priceId: '9' }),
      ],
    },
  },
};

const inventory = {
  product: [
    { id: LANDLINE, name: 'lineaFija' },
    { id: FIRST, name: 'primeraLinea' },
    { id: SECOND, name: 'segundaLinea' },
    { id: EXTRA, name: 'lineaAdicional', productCharacteristic: [{ name: 'idConsultaTerminal', value: '7' }] },
  ],
};

const offered = ratesAnswer(
  // Without its landline, whose ids an order then leaves empty.
  [rateJson('movilLineaPack', '2')],
  [rateJson('movilLineaPack', 'sinPrecio')],
  [rateJson('fijoLineaPackCambioCaudal', '900')],
  [rateJson('movilRestoLineas', '8')],
);

async function show(
  phoneNumber: string,
  rates: JsonRecord = offered,
  keys = {},
  pack: JsonRecord = inventory,
  extra: 'mobile' | 'broadband' = 'mobile',
) {
  const block = await renderBlock(ChangeRateRefactorComponent, {
    inputs: { cms: new ChangeRateCmsModel().deserializeCmsData({ ...module, ...keys }), phoneNumber },
    customer: {
      lines: [
        { kind: 'mobile', number: FIRST, components: ['C_1'] },
        { kind: 'mobile', number: SECOND, components: ['C_1'] },
        { kind: extra, number: EXTRA, components: ['C_7'] },
        { kind: 'landline', number: LANDLINE },
      ],
    },
    before: () => useCatalogue([productJson('C_1')]),
  });
  const reports: boolean[] = [];
  block.fixture.componentInstance.available.subscribe((isAvailable) => reports.push(isAvailable));
  await block.answer((request: TestRequest) =>
    request.flush(request.request.url.includes('infoPackContratado') ? pack : rates),
  );
  return { ...block, reports };
}

describe('the rate selector', () => {
  it.each([
    {
      line: FIRST,
      offer: 'Tarifa 2',
      price: '30,5',
      category: 'lineaPack',
      raised: [{ phoneNumber: EXTRA, data: '25 GB' }],
    },
    { line: LANDLINE, offer: 'Tarifa F2', price: '27', category: 'cambioCaudal', raised: [] },
    { line: EXTRA, offer: 'Tarifa 8', price: '9', category: 'restoLineasMoviles', raised: [] },
    {
      line: EXTRA,
      kind: 'broadband' as const,
      offer: 'Tarifa 8',
      price: '9',
      category: 'restoLineasMoviles',
      raised: [],
    },
  ])('offers $category what is allowed, priced and for sale (%#)', async (row) => {
    const { line, kind, offer, price, category, raised } = row;
    const block = await show(line, offered, {}, inventory, kind);
    expect(block.text()).toBe(`${offer} ${price} Continuar`);
    await pick(block, offer);
    await block.tap('Continuar');
    expect(TestBed.inject(Flows).find(changeRateFlow)?.record()).toMatchObject({
      phoneNumber: line,
      category,
      destination: { price, additionalLinesChangeRateModel: raised },
    });
    expect(block.reports).toEqual([true]);
  });

  it.each([
    [FIRST, { error: { code: 117, description: '<b>Hoy no</b>' } }, '<b>Hoy no</b>'],
    [FIRST, { error: { code: 117 } }, 'No puedes'],
    [FIRST, { error: { code: 145 } }, 'Pedido en curso'],
    [FIRST, { error: { code: 9 } }, 'Fallo Reintentar'],
    [FIRST, {}, 'Sin tarifas'],
    [SECOND, offered, 'Sin tarifas'],
  ])('tells %s why it has nothing to choose (%#)', async (line, rates, text) => {
    const block = await show(line, rates);
    expect(block.text()).toBe(text);
    expect(block.reports).toEqual([false]);
  });

  it('takes a change back for no repetition of the one that got no answer', () => {
    const landline = { kind: 'landline', values: ['600 Mb'] };
    const doubtsWith = (data: string, ...others: object[]) => {
      const lines = [...others, { kind: 'mobile', values: [data], isChanging: true }];
      return TestBed.inject(Flows).begin(changeRateFlow, { phoneNumber: FIRST, lines } as unknown as RateChoice).doubts;
    };
    doubtsWith('20 GB', landline).add('last-step');
    // An answer may leave out what else there is.
    expect([doubtsWith('20 GB').any, doubtsWith('50 GB', landline).any]).toEqual([true, false]);
  });

  it('takes no code of the inventory for a refusal of the change', async () => {
    const block = await show(FIRST, offered, {}, { error: { code: 145 } });
    expect(block.text()).toBe('Fallo Reintentar');
  });

  it('takes a refusal of the CRM, which the older tables go by, for no lack of rates', async () => {
    const cms = new ChangeRateCmsModel().deserializeCmsData(module);
    const customer = { lines: [{ kind: 'mobile' as const, number: FIRST }] };
    const inputs = { cms, phoneNumber: FIRST, isLegacy: true };
    const block = await renderBlock(ChangeRateRefactorComponent, { inputs, customer });
    await block.answer({ error: { code: 500 } });
    expect(block.text()).toBe('Fallo Reintentar');
  });

  it('in a move prices speeds by the present one, reports the pick and forgets it when switched off', async () => {
    const block = await show(LANDLINE, offered, { changeRateTransferAddress: 'true', literalDesdePrice: 'Desde' });
    const picked: string[] = [];
    block.fixture.componentInstance.velocity.subscribe(({ id, price }) => picked.push(`${id} ${price}`));
    expect(block.text()).toBe('Tarifa F2 Desde 15');
    await pick(block, 'Tarifa F2');
    expect(picked).toEqual(['F2 15']);
    block.fixture.componentRef.setInput('disabled', true);
    await block.fixture.whenStable();
    expect(block.element.querySelector('input')?.checked).toBe(false);
  });
});
