/*
 * Checks the page of a contracted channel: the line of text that each kind of channel gives, and
 * what a cancellation sends, shows and does to the page. The show helper passes the prepared
 * cancellation as the list would, and replaces the provider of contracted channels by one that
 * reports channel '12' as leaving. That second source matters only when a cancellation is left
 * without an answer; in the other cases the channel comes from the page's parameter.
 */
import { describe, expect, it } from 'vitest';
import { give } from '@app/shell/navigation/nav-param';
import { renderBlock } from '@testing/render-block';
import { channelOf, customerWithTv } from '@testing/tv';
import {
  ChannelStatus,
  ChannelType,
  ContractedTvChannelModel,
  cancellationParam,
  mainChannelCountParam,
} from '../channels/contracted-tv-channel.model';
import { ContractedTvProvider } from '../list-contracted-tamsel-tv-products/contracted-tv.provider';
import { ContractedTamselTvProductComponent } from './contracted-tamsel-tv-product.component';

const module = {
  literalEuroMes: '€/mes',
  literalMoney: '€',
  textDescriptionPromotionTemporal: 'hasta $1',
  textDescriptionPromotionDiscountPermanent: 'siempre',
  literalBtnCancelarSuscripcion: 'Baja',
  literalJoining: 'En camino',
  literalAlertTitulo: '¿Seguro?',
  literalAlertTituloOk: 'Hecho',
  literalAlertTituloKo: 'Fallo',
  listIsNotCancel: '312',
  promotionsTryBuy: 'PRUEBA',
  literalRecuerdaTryBuy: 'En prueba',
  literalTypeMainChannel: ChannelType.MAIN,
  listRememberBasicChannels: '[{"id":"default","literal":"$1 es el último"}]',
};

function show(channel: ContractedTvChannelModel) {
  const offer = {
    id: '70',
    action: 'Existing',
    name: 'Oferta',
    type: '11',
    category: 'promo',
    isBundle: true,
  } as const;
  // Both the offer and the channel are in the cart, but only the channel is to be deleted. The
  // empty title makes the alert fall back to literalAlertTitulo.
  const cancellation = {
    channel,
    items: [offer, channel],
    isFullTvCancellation: false,
    titleWarningCancellation: '',
    messageWarningCancellation: '',
  };
  // With a count of 1, a channel of the main type is the line's last, which calls for the
  // reminder.
  const params = [give(cancellationParam, cancellation), give(mainChannelCountParam, 1)];
  const contractedChannels = [channelOf('12', { status: ChannelStatus.LEAVING })];
  const providers = [{ provide: ContractedTvProvider, useValue: { getData: async () => ({ contractedChannels }) } }];
  const customer = customerWithTv('tvBriv');
  return renderBlock(ContractedTamselTvProductComponent, { module, params, customer, providers });
}

describe('contracted-tamsel-tv-product', () => {
  // A main channel whose discount has an end date. With the subsidy 'PRUEBA', which is in
  // promotionsTryBuy, the trial reminder is shown; without it, the reminder about the last main
  // channel.
  const inTrial = { type: ChannelType.MAIN, terminationDateDiscount: '01/02' };
  // A promotional price of '0' is still a price and shows as 0,00 €, whereas an empty price leaves
  // the figure out altogether.
  it.each<[Partial<ContractedTvChannelModel>, string]>([
    [{}, '5,00 €/mes Baja'],
    [{ id: '312' }, '5,00 €/mes'],
    [{ price: '' }, 'Baja'],
    [{ status: ChannelStatus.JOINING, type: ChannelType.MAIN }, 'Alta en curso En camino'],
    [{ pricePromotion: '0' }, 'Antes 5,00 €/mes, ahora 0,00 € siempre Baja'],
    [{ pricePromotion: '2.5', terminationDateDiscount: '01/02' }, 'Antes 5,00 €/mes, ahora 2,50 € hasta 01/02 Baja'],
    [{ ...inTrial, subvencion: 'PRUEBA' }, '5,00 €/mes En prueba Baja'],
    [inTrial, '5,00 €/mes Canal 12 es el último Baja'],
  ])('shows a channel with %o', async (more, expected) => {
    const { text } = await show(channelOf('12', more));
    expect(text().replace(' ,', ',')).toBe(`Canal 12 ${expected}`);
  });

  it('sends the cart of the cancellation, and leaves only after a success', async () => {
    const { tap, server, answer, alerts, page, text } = await show(channelOf('12', { isBvTV: true }));
    await tap('Baja');
    // Code 518 is a refusal: the page stays, and the button must work again for the second try.
    await answer({ error: { code: 518 } });
    expect(page.leave).not.toHaveBeenCalled();

    await tap('Baja');
    const act = server.expectOne(({ url }) => url.includes('createCommercialAct'));
    // Both items rely on '1-70', the cart id of the offer with id '70'.
    const cartItemRelationship = [{ id: '1-70', type: 'reliesOn' }];
    expect(act.request.body.ac_product_order.cartItem[0].cartItem).toMatchObject([
      {
        id: '1-70',
        action: 'Existing',
        productOffering: {
          category: [{ name: 'promo' }],
          attributes: [{ name: 'Número fijo Asociado', value: '910111222' }],
        },
        cartItemRelationship,
      },
      {
        id: '1-12',
        action: 'Delete',
        product: { productRelationship: [{ type: 'Canal Secundario BTV' }] },
        cartItemRelationship,
      },
    ]);
    act.flush({ commercialAct: { id: 1 } });
    await answer({});
    // Each try asks first. The refused one ends in the failure alert and the second in the
    // success.
    expect(alerts).toEqual(['¿Seguro?', expect.stringContaining('Fallo'), '¿Seguro?', 'Hecho']);
    expect(text()).toBe('Canal 12 Baja en curso');
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it('shows what has become of the channel when its cancellation got no answer', async () => {
    const { tap, server, answer, text } = await show(channelOf('12'));
    await tap('Baja');
    // With the answer lost, the status comes from the replaced provider, not from onDone.
    server.expectOne(() => true).flush(null, { status: 504, statusText: '-' });
    await answer({});
    expect(text()).toBe('Canal 12 Baja en curso');
  });
});
