import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { readText, renderBlock } from '@testing/render-block';
import { beginTvContract, tvCatalogue, tvPack, withLandline } from '@testing/tv-offer';
import { totalPriceOf, tvContractFlow } from '../contract-state/tv-contract-state.model';
import { SelectTamselTvExtraPacksComponent } from './select-tamsel-tv-extra-packs.component';

const subcategory = 'Canal Secundario';
const products = [
  { id: 'temporary', subcategory, amounts: [5, 2], promotion: '3 meses' },
  { id: 'tied', subcategory, amounts: [4] },
  { id: 'free', subcategory, amounts: [3, 0] },
  { id: 'unpriced', subcategory },
];
const module = {
  arrayExtraPacks: 'free',
  literalButton: 'Continuar',
  jsonField: { canalBasicoDepende: 'sports', canalExtraQuitar: 'tied' },
};

async function open(basicId: string) {
  const before = beginTvContract({ basicPacks: [tvPack(basicId, 10)] });
  const block = await renderBlock(SelectTamselTvExtraPacksComponent, { module, before, customer: withLandline });
  await block.answer(tvCatalogue([{ id: basicId, amounts: [10] }, ...products]));
  return block;
}

describe('the extra packs step', () => {
  it.each([
    ['sports', ['Pack free', 'Pack temporary', 'Pack tied']],
    ['films', ['Pack free', 'Pack temporary']],
  ])('lists the editors’ packs first, and only those that go with the basic pack %s', async (basicId, titles) => {
    const { element } = await open(basicId);
    expect([...element.querySelectorAll('label')].map(readText)).toEqual(titles);
    expect([...element.querySelectorAll('s')].map(readText)).toEqual(['Sin promoción, 3,00']);
  });

  it('leaves none of its packs in the total when the customer goes back', async () => {
    const { element, tap, fixture, text } = await open('films');
    const total = () => totalPriceOf(TestBed.inject(Flows).find(tvContractFlow)!.record());
    element.querySelectorAll('input').forEach((box) => box.click());
    await tap('Continuar');
    expect(total()).toBe(12);
    // One promotion has an end, the other has none.
    expect(text()).toContain('Después, 15,00');
    fixture.destroy();
    expect(total()).toBe(10);
  });
});
