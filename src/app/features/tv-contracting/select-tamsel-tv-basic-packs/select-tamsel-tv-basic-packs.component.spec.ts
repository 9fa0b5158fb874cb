/*
 * Drives the first wizard step through its rendered page, with a sample catalogue as the server's
 * answer. `open` renders the step, answers its requests and returns helpers that find boxes by the
 * start of their label and tick them. The tests then read the page's text, the state of the boxes
 * and the onward button, or the flow's record.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { readText, renderBlock } from '@testing/render-block';
import { SampleTvProduct, tvCatalogue, withLandline } from '@testing/tv-offer';
import {
  channelIdParam,
  hiddenPacksParam,
  tvContractFlow,
  tvTypeParam,
} from '../contract-state/tv-contract-state.model';
import { SelectTamselTvBasicPacksComponent } from './select-tamsel-tv-basic-packs.component';

/**
 * The amounts are the regular price and the promotion price. B's empty second amount stands for no
 * promotion, and X has no amounts at all, so it can't be offered.
 */
const products: SampleTvProduct[] = [
  { id: 'A', amounts: [10, 6], promotion: '3 meses a 6' },
  { id: 'B', amounts: [5, ''], specification: { wzqLargeDescription: '<b>Cine</b><img src=x onerror="alert(1)">' } },
  { id: 'G', amounts: [8] },
  { id: 'P', amounts: [12, 8] },
  { id: 'X' },
];

/**
 * P is listed both as a card and as a plan of G. A excludes G but not B, since a false entry is
 * dropped. The id `unknown` is in no catalogue.
 */
const module = {
  arrayBasicPacks: 'A,B,G,P,X,unknown',
  literalButton: 'Continuar',
  literalFeeAmount: 'Cuota',
  literalCurrency: '€',
  literalIncompatible: 'Incompatible',
  literalMicroError: 'Sin paquetes',
  jsonField: {
    groupedPacks: {
      G: {
        name: 'Grupo',
        plans: [
          { id: 'P', name: 'Plan 4K' },
          { id: 'X', name: 'Sin precio' },
        ],
      },
    },
    incompatibleTvList: { A: { G: true, B: false } },
  },
};

/**
 * `keys` replaces whole keys of the module: a test that passes its own `jsonField` loses the
 * groups and the exclusions above.
 */
async function open(params: GivenParam[] = [], offered = products, keys = {}) {
  const block = await renderBlock(SelectTamselTvBasicPacksComponent, {
    module: { ...module, ...keys },
    params: [give(tvTypeParam, TvServiceCode.SERVICE_BTV), ...params],
    customer: withLandline,
  });
  await block.answer(tvCatalogue(offered));
  const box = (name: string) =>
    [...block.element.querySelectorAll('label')]
      .find((label) => readText(label).startsWith(name))!
      .querySelector('input')!;
  return {
    ...block,
    box,
    canGoOn: () => !block.element.querySelector<HTMLButtonElement>('.button')!.disabled,
    async tick(...names: string[]) {
      // One by one, with the page settled in between: a plan stays disabled until its group is
      // ticked and rendered, and a click on a disabled input does nothing.
      for (const name of names) {
        box(name).click();
        await block.fixture.whenStable();
      }
    },
  };
}

describe('the basic packs step', () => {
  it('adds up promotion prices, takes an empty one for none, and leaves out what has no price', async () => {
    const { text, tick, canGoOn, element } = await open();
    expect(text()).not.toMatch(/Pack X|Sin precio/);
    expect(element.querySelector('[onerror]')).toBeNull();
    expect(canGoOn()).toBe(false);
    await tick('Pack A', 'Pack B');
    // A counts with its promotion price and B with its regular one: 6 + 5 = 11.
    expect(text()).toContain('Cuota 11,00 €');
    expect(canGoOn()).toBe(true);
  });

  it('waits for the plan of a group, and orders a pack once that is chosen as card and as plan', async () => {
    const { text, tick, tap, box, canGoOn } = await open();
    expect(box('Plan 4K').disabled).toBe(true);
    await tick('Grupo', 'Pack P');
    // Pack P alone would do, but the ticked group still lacks a plan, and every ticked card must
    // be settled.
    expect(canGoOn()).toBe(false);
    await tick('Plan 4K');
    // Card and plan are the same pack, so its promotion price of 8 counts once and not as 16.
    expect(text()).toContain('Cuota 8,00 €');
    await tap('Continuar');
    expect(
      TestBed.inject(Flows)
        .find(tvContractFlow)
        ?.record()
        .basicPacks.map(({ id }) => id),
    ).toEqual(['P']);
    // Ticking a card stores an empty plan id, so unticking and ticking again forgets the plan.
    await tick('Grupo', 'Grupo');
    expect(box('Plan 4K').checked).toBe(false);
  });

  it('does not go on while a ticked card is excluded, and locks it once it is unticked', async () => {
    const { text, tick, box, canGoOn } = await open();
    // The group has to come before Pack A, which would lock it while unticked.
    await tick('Grupo', 'Plan 4K', 'Pack A');
    expect(text()).toContain('Incompatible');
    expect(canGoOn()).toBe(false);
    await tick('Grupo');
    // Pack A still locks the group, leaves B free, and is a complete choice by itself.
    expect([box('Grupo').disabled, box('Pack B').disabled, canGoOn()]).toEqual([true, false, true]);
  });

  // In the second case P is hidden as a card and still appears as a plan, because plans are looked
  // up among all entries. X and `unknown` are not hidden, but drop out for want of a price.
  it.each([
    ['was tapped on the landing', give(channelIdParam, 'G')],
    ['the segment may see', give(hiddenPacksParam, { A: true, B: true, P: true, G: false })],
  ])('shows and ticks the only card that %s, with all its plans', async (_case, param) => {
    const { text, box } = await open([param]);
    expect(text()).not.toContain('Pack ');
    expect([box('Grupo').checked, box('Plan 4K').disabled]).toEqual([true, false]);
  });

  it('leads to the summary also by a link without a title', async () => {
    const link = { cidLinkSummaryTamselTv: '1', Enlaces: [{ cid: '1', url: '/summary.json' }] };
    const { tap, page } = await open([], products, link);
    await tap('Ver mi pedido');
    expect(page.followLink).toHaveBeenCalledOnce();
  });

  it('explains a group without plans in the editors’ words', async () => {
    const jsonField = { groupedPacks: { A: { name: 'Cine', modalText: 'Todo el cine' } } };
    const { tap } = await open([give(channelIdParam, 'A')], products, { jsonField, literalMoreInfo: 'Saber más' });
    const presentAlert = vi.spyOn(TestBed.inject(AlertProvider), 'presentAlert').mockReturnValue(undefined as never);
    await tap('Saber más');
    expect(JSON.stringify(presentAlert.mock.calls)).toContain('Todo el cine');
  });

  it('offers neither television when a reload has lost which one was chosen', async () => {
    // No television type is given, so the step has nothing to ask for, and `verify` confirms that
    // no request is open.
    const { element, server } = await renderBlock(SelectTamselTvBasicPacksComponent, {
      module,
      customer: withLandline,
    });
    expect(element.querySelector('app-step-lost')).not.toBeNull();
    server.verify();
  });

  it('offers the packs though their pictures are refused', async () => {
    const { answer, text } = await renderBlock(SelectTamselTvBasicPacksComponent, {
      module,
      params: [give(tvTypeParam, TvServiceCode.SERVICE_BTV)],
      customer: withLandline,
    });
    // Only the request for the pictures gets an error; the others are answered from the catalogue.
    await answer((request) =>
      request.request.urlWithParams.includes('infoCanalesTv')
        ? request.flush({ error: { code: 5 } })
        : tvCatalogue(products)(request),
    );
    expect(text()).toContain('Pack A');
  });

  // An empty catalogue is a valid answer and gives the empty text. A product that exists without a
  // price makes `cardsOf` throw, which gives the error text with a retry.
  it.each([
    ['that the line can’t have any pack', [], 'En esta línea no hay televisión que puedas contratar.'],
    ['of a failure where only the prices are missing', [{ id: 'A' }], 'Sin paquetes Reintentar'],
  ])('tells %s', async (_case, offered, shown) => {
    expect((await open([], offered)).text()).toBe(shown);
  });
});
