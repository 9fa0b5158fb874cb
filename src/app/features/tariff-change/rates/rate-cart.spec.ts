import { describe, expect, it } from 'vitest';
import { CaCartItemGroupModel } from '@app/domain/orders/commercial-act/cart.model';
import { packChoice, rateChoice } from '@testing/rates';
import { cartOf, consequencesQueryOf } from '../contract-change-rate/rate-change';
import { packCartOf } from '../contract-multiline-rate-change/pack-cart';

/** Each item as: id, what it relies on, its relationship and the values of its attributes. */
const itemsIn = ({ cartItem }: CaCartItemGroupModel) =>
  cartItem.map(({ id, cartItemRelationship, product, productOffering }) =>
    [
      id,
      cartItemRelationship?.[0].id,
      ...(product?.productRelationship ?? []).map(({ type }) => type),
      ...(productOffering.attributes ?? []).map(({ value }) => value),
    ].join(' '),
  );

describe('what a change of tariff asks and orders', () => {
  it.each([
    {
      category: 'lineaPack',
      query: { category: 'PAT', msisdn: '600180011', promotion: 'tL-pL-oL--910180001,tM-pM-oM-M-600180011' },
      subtype: 'Tarifa',
      items: [
        '1-oL 1-oL 10 910180001 M',
        '1-tL 1-oL',
        '1-pL 1-oL',
        '1-oM 1-oL 10 600180011 M',
        '1-tM 1-oM',
        '1-pM 1-oM',
      ],
    },
    {
      category: 'cambioCaudal',
      query: { category: 'CAUDAL_FTTH', promotion: 'tL-pL-oL-0-910180001' },
      subtype: 'Velocidad',
      items: ['1-oL 1-oL 12 910180001', '1-tL 1-oL', '1-pL 1-oL'],
    },
    {
      category: 'restoLineasMoviles',
      query: { category: 'MOVIL', msisdn: '600180012', promotion: 'tA-pA-oA-A-600180012' },
      subtype: 'Tarifa',
      items: ['1-oA 1-oA 10 600180012 A', '1-tA 1-oA', '1-pA 1-oA'],
    },
  ] as const)('for $category', ({ category, query, subtype, items }) => {
    const choice = rateChoice(category);
    expect(consequencesQueryOf(choice)).toEqual({
      ...query,
      landlineNumber: '910180001',
      commercialAction: 'infoCambioTarifa',
    });
    expect(cartOf(choice).map((group) => [group.wzqCartItemSubtype, itemsIn(group)])).toEqual([[subtype, items]]);
  });

  it('for a whole pack', () => {
    expect(packCartOf(packChoice).map(itemsIn)).toEqual([
      ['1-oL 1-oL 10 F 910180002', '1-tL 1-oL', '1-pL 1-oL', '1-oF 1-oL 10 F 600180021', '1-tF 1-oF', '1-pF 1-oF'],
      ['2-oS 2-oS 10 S 600180022', '2-tS 2-oS', '2-pS 2-oS'],
    ]);
  });
});
