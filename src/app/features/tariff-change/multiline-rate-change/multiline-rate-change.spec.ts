import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { rateIdParam } from '@app/domain/products/rates/link-change-rate.provider';
import { give } from '@app/shell/navigation/nav-param';
import { productJson, useCatalogue } from '@testing/catalogue';
import { pick } from '@testing/form-input';
import { rateJson, ratesAnswer } from '@testing/rates';
import { renderBlock } from '@testing/render-block';
import { MultilineRateChangeComponent } from './multiline-rate-change.component';
import { multilineRateFlow } from './multiline-rate.model';

const [FIRST, SECOND, EXTRA, LANDLINE] = ['600000001', '600000002', '600000003', '910000004'];
const item = (id: string, price: number, more = {}) => ({ id, name: `Tarifa ${id}`, price, ...more });

const module = {
  literalUnlimited: 'La misma',
  literalCustomized: 'A medida',
  literalBtnSelect: 'Elegir',
  literalBtnNext: 'Seguir',
  literalBtnBack: 'Atrás',
  literalNewPay: 'Pagarás',
  arrayComponentsIdsLlaaDestiny: 'C_D2',
  jsonField: {
    multiline: [
      {
        id: 'pack',
        sourceId: ['D1', 'ajena'],
        destinyId: ['D2'],
        availableRates: [{ ...item('D2', 50), id: ['P_803'], idsTarifas: ['D2'] }],
        additionalLine: [item('X', 0, { increaseTo: { name: '25 GB' } })],
      },
      {
        id: 'rotura',
        sourceId: ['D1'],
        // One has no price, which makes it free. One has a price that can't be read, and isn't sold for nothing.
        availableRates: [
          {
            id: ['P_803'],
            firstLineRates: [
              item('A', 24.9),
              { id: 'B', name: 'Tarifa B' },
              { id: 'C', name: 'Tarifa C', price: 'consultar' },
            ],
          },
        ],
        additionalLine: [item('X', 5.95), item('Y', 1)],
      },
    ],
  },
};

function backend(request: TestRequest): void {
  const query = new URL(request.request.urlWithParams, 'http://localhost').searchParams;
  const first = query.get('idTarifaConvergente');
  const packRate = (id: string) => [
    rateJson('fijoLineaPackCambioCaudal', `L${id}`, id),
    rateJson('movilLineaPack', id),
  ];
  const product = [
    { id: LANDLINE, name: 'lineaFija' },
    { id: FIRST, name: 'primeraLinea' },
    { id: SECOND, name: 'segundaLinea' },
    { id: EXTRA, name: 'lineaAdicional' },
    { id: EXTRA, name: 'lineaAdicional', productCharacteristic: [{ name: 'idConsultaTerminal', value: 'X' }] },
  ];
  if (query.has('operation')) request.flush({ product });
  else if (!first) request.flush(ratesAnswer(...['D2', 'A', 'B', 'C'].map(packRate)));
  else request.flush(ratesAnswer([rateJson('segundoMovilLineaPack', `S${first}`, first === 'D2' ? 'D2' : 'X')]));
}

async function show() {
  const block = await renderBlock(MultilineRateChangeComponent, {
    module,
    // Left over from another line.
    params: [give(rateIdParam, 'ajena')],
    customer: {
      lines: [
        { kind: 'mobile', number: FIRST, components: ['C_D1'] },
        { kind: 'mobile', number: SECOND, components: ['C_D1'] },
        { kind: 'landline', number: LANDLINE },
      ],
    },
    before: () => useCatalogue([productJson('C_D1')]),
  });
  await block.answer(backend);
  const chooseFirstLine = async (name: string) => {
    await pick(block, name);
    await block.tap('Seguir');
    await block.answer(backend);
  };
  return { ...block, chooseFirstLine };
}

function handedOver() {
  const pack = TestBed.inject(Flows).find(multilineRateFlow)?.record();
  return (
    pack && { ...pack, promotions: [pack.landLine, pack.firstLine, pack.secondLine].map(({ idPromo }) => idPromo) }
  );
}

describe('the choice for a whole pack', () => {
  it('hands over the last picks of a break-up at their sum, after going back', async () => {
    const block = await show();
    await pick(block, 'Tarifa D2');
    await block.tap('A medida');
    expect(block.text()).not.toContain('Tarifa C');
    await block.chooseFirstLine('Tarifa B');
    expect(block.text()).not.toContain('Tarifa Y');
    await pick(block, 'Tarifa X');
    await block.tap('Atrás');
    await block.chooseFirstLine('Tarifa A');
    await block.tap('Seguir');
    expect(handedOver()).toBeUndefined();

    await pick(block, 'Tarifa X');
    expect(block.text()).toMatch(/Pagarás ?30,85/);
    await block.tap('Seguir');
    expect(handedOver()).toMatchObject({ promotions: ['oLA', 'oA', 'oSA'], additionalLines: [] });
    expect(handedOver()?.packPrice).toBeCloseTo(30.85);
  });

  it('keeps nothing of a break-up in a shared rate, which raises the extra line', async () => {
    const block = await show();
    await block.tap('A medida');
    await block.chooseFirstLine('Tarifa A');
    await pick(block, 'Tarifa X');
    await block.tap('La misma');
    await pick(block, 'Tarifa D2');
    await block.tap('Elegir');
    expect(handedOver()).toMatchObject({
      packPrice: 50,
      promotions: ['oLD2', 'oD2', 'oSD2'],
      additionalLines: [{ phoneNumber: EXTRA, data: '25 GB' }],
    });
  });
});
