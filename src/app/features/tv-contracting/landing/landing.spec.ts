import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { give } from '@app/shell/navigation/nav-param';
import { AlertHandle } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { useCustomerView } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { SampleTvProduct, tvCatalogue, withLandline } from '@testing/tv-offer';
import { hiddenPacksParam } from '../contract-state/tv-contract-state.model';
import { LandingBrivonaTvComponent } from '../landing-brivona-tv/landing-brivona-tv.component';
import { LandingTamselTvComponent } from '../landing-tamsel-tv/landing-tamsel-tv.component';

const texts = { Cuerpo: '$1 $2', literalCurrency: '€', literalCurrencyEur: ' euros', literalMoreInfo: 'Prueba' };
const promoted = (endDateTime: string): SampleTvProduct => ({
  id: 'A',
  amounts: [12.5, 1],
  promotion: '<i>Un mes</i>',
  specification: { validFor: { endDateTime } },
});

describe('the group’s landing', () => {
  const module = {
    ...texts,
    promotionTryBuy: 'SUBA,SUBB',
    literalDiscountPromotion: 'Oferta',
    literalButton: 'Elegir',
    jsonField: { idChannelBasic: 'A', defaultPrice: 'unos 10€' },
  };
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['try-and-buy without an end', '', '', '12,50€ 1,00 euros <i>Un mes</i> Prueba Elegir'],
    ['try-and-buy that is over', '2001-01-01T00:00:00', '', '12,50€ Oferta <i>Un mes</i> Elegir'],
    ['a specification that fails', '', 'productSpecification', '12,50€ Oferta <i>Un mes</i> Elegir'],
    ['prices that fail', '2001-01-01', 'productOffering', 'unos 10€ Elegir'],
  ])('shows the offer with %s', async (_case, end, failing, shown) => {
    const { answer, text } = await renderBlock(LandingTamselTvComponent, { module, customer: withLandline });
    await answer((sent) =>
      failing && sent.request.url.includes(failing)
        ? sent.flush(null, { status: 500, statusText: 'KO' })
        : tvCatalogue([promoted(end)])(sent),
    );
    expect(text()).toBe(shown);
  });

  it('shows the offer after a lost answer though the customer’s lines can’t be read', async () => {
    const { answer, text } = await renderBlock(LandingTamselTvComponent, {
      module,
      customer: withLandline,
      before: () => {
        inject(ChangesUnderWay).lost++;
        vi.spyOn(inject(CustomerViewProvider), 'getData').mockRejectedValue(undefined);
      },
    });
    await answer(tvCatalogue([promoted('')]));
    expect(text()).toBe('unos 10€ Elegir');
  });

  it('plays its video with sound only while its page is the one on screen', async () => {
    const player = { videoId: '', isMuted: true, tellReady: () => undefined as void };
    const methods = {
      addEventListener: (name: string, listener: () => void) => name === 'onReady' && (player.tellReady = listener),
      mute: () => (player.isMuted = true),
      unMute: () => (player.isMuted = false),
    };
    vi.stubGlobal('YT', {
      Player: function (_element: Element, { videoId }: { videoId: string }) {
        player.videoId = videoId;
        return new Proxy(methods, { get: (known, name) => Reflect.get(known, name) ?? (() => undefined) });
      },
    });
    const { fixture, page } = await renderBlock(LandingTamselTvComponent, {
      module: { ...module, showVideo: 'true', urlYouTube: 'https://www.youtube.com/embed/abc123?rel=0' },
      customer: withLandline,
    });
    await vi.waitFor(() => expect(player.videoId).toBe('abc123'));
    const isMutedOn = async (pageId: string) => {
      TestBed.inject(EventBus).publish(AppEvents.cmsContentPageViewDidEnter, pageId);
      await fixture.whenStable();
      return player.isMuted;
    };
    player.tellReady();
    expect([await isMutedOn(page.pageId()), await isMutedOn('help'), await isMutedOn(page.pageId())]).toEqual([
      false,
      true,
      false,
    ]);
  });
});

describe('the brand’s landing', () => {
  const module = {
    ...texts,
    listChannelBasic: 'A,B,hidden,unknown',
    promotionTryBuyA: 'SUBA',
    defaultPriceB: '6€',
    literalFrom: 'Desde',
    jsonField: { groupedPacks: { B: { description: 'Dos planes' }, hidden: { hiddenChannels: ['hidden'] } } },
  };
  const first = 'Pack A 12,50€ 1,00 euros <i>Un mes</i> Prueba';
  const second = 'Pack B Dos planes Desde 6€';

  it.each([
    ['B,unknown,A', `${second} ${first}`],
    ['B', `${first} ${second}`],
  ])(
    'shows its cards for the order "%s"; a card opens the wizard and its link doesn’t',
    async (sortBasicPacks, shown) => {
      const { answer, text, tap, page } = await renderBlock(LandingBrivonaTvComponent, {
        module: { ...module, sortBasicPacks },
        customer: withLandline,
      });
      await answer(tvCatalogue([promoted(''), { id: 'B' }, { id: 'hidden', amounts: [1] }]));
      expect(text()).toBe(shown);
      const popUp = vi.spyOn(TestBed.inject(AlertProvider), 'presentAlert').mockReturnValue({} as AlertHandle);
      await tap('Prueba');
      expect(popUp).toHaveBeenCalledOnce();
      await tap('Pack B');
      expect(page.followLink).toHaveBeenCalledOnce();
    },
  );
});

describe('both landings', () => {
  const landings = [
    ['the group’s', LandingTamselTvComponent, 'tv', 'Ya tienes Tamsel TV'],
    ['the brand’s', LandingBrivonaTvComponent, 'tvBriv', 'Ya tienes Brivona TV'],
  ] as const;

  it.each(landings)('%s tells a line that has got the television by an order without an answer', async (...landing) => {
    const [, component, kind, told] = landing;
    const { answer, text, element } = await renderBlock<unknown>(component, {
      module: { ...texts, listChannelBasic: 'A' },
      customer: withLandline,
    });
    await answer(tvCatalogue([promoted('')]));
    expect(text()).not.toContain(told);
    const changes = TestBed.inject(ChangesUnderWay);
    changes.lost++;
    changes.answerLost.next();
    useCustomerView({ lines: [...withLandline.lines!, { kind, number: '910000001' }] });
    await answer(tvCatalogue([promoted('')]));
    expect(text()).toContain(told);
    expect(element.querySelector('button')).toBeNull();
  });

  it.each([
    ['a step where packs are hidden, which it can’t know of when it opens again', { A: true }, true],
    ['no step without any', { A: false }, false],
  ])('are %s', async (_case, hidden, isStep) => {
    const { page } = await renderBlock(LandingBrivonaTvComponent, {
      module: texts,
      customer: withLandline,
      params: [give(hiddenPacksParam, hidden)],
    });
    expect(page.isStep()).toBe(isStep);
  });
});
