/*
 * Renders the block that offers one TV product against a fake server, and checks what it orders,
 * what it shows afterwards and which notices come with the product. The show helper fills the
 * editors' texts, hands over the product's id and answers the first reads; the tests then tap,
 * answer the order and compare the whole text of the block. The case of a channel that somebody
 * else has contracted renders the block itself, since its inventory has to change between two
 * reads.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { pick } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { customerWithTv } from '@testing/tv';
import { ContractTamselTvProductComponent } from './contract-tamsel-tv-product.component';

const notice = (textFootballChannel: string) => ({ textFootballChannel });
/**
 * The ids decide the case. '312' is both a platform plan and a product ordered through
 * pOMServiceIds, '9' takes the football notice, '7' is the channel behind literalWarningBwtOtt,
 * and '12' is in none of the lists, so it goes the way of an ordinary channel.
 */
const module = {
  literalLegalConditions1: 'Acepto',
  literalBotonContratar: 'Contratar',
  literalErrorGetChannel: 'No está',
  literalContracted: 'Es tuyo ya',
  literalDescContractOk: 'En camino',
  pOMServiceIds: '312',
  idChannelBwtOtt: '312',
  idChannelBtv: '7',
  literalInfoNetflix: 'Plan:$1.',
  literalWarningNetflix: 'Aviso del grupo',
  literalWarningBwtOtt: 'Cambias a $1.',
  jsonField: {
    listCmsChannelsWarning: ['9'],
    configThird: {
      idProductThirdBasicDz: 'F',
      configByStates: {
        active: notice('Ya lo ves'),
        defaultNotProduct: notice('No lo tienes'),
        default: notice('Míralo'),
      },
    },
  },
};

const productOfferingPrice = [{ price: [{ taxIncludedAmount: 5 }] }];

async function show(
  id: string,
  kind: 'tv' | 'tvBriv',
  subscriptions: object = [],
  prices = productOfferingPrice,
  keys: object = {},
) {
  const params = [give(SharedNavParamKey.tamselTv, id)];
  const block = await renderBlock(ContractTamselTvProductComponent, {
    module: { ...module, ...keys },
    params,
    customer: customerWithTv(kind),
  });
  // One body answers both the offer and the inventory. The offering's id 'N/A' makes the component
  // order by the id of the page, and channel '7' as 'Contratado' brings up the warning about the
  // change on the brand's TV.
  const catalogue = {
    productOffering: [
      { id: 'N/A', name: 'Brivona TV con Netflix', productSpecification: { id }, productOfferingPrice: prices },
    ],
    product: [{ id: '7', wzqProductType: 'Canal', status: 'Contratado' }],
  };
  await block.answer((request) => request.flush(request.request.url.includes('tessaron') ? subscriptions : catalogue));
  return block;
}

describe('contract-tamsel-tv-product', () => {
  it.each([
    [
      '312',
      'PATCH',
      { '@type': 'updateOTT', productOfferingQualification: [{ id: '312' }], relatedParty: [{ id: '413516' }] },
    ],
    ['12', 'POST', { name: 'QTV', serviceCharacteristic: [{ name: 'PAlistToAdd', value: '12' }, { name: 'canal' }] }],
  ])('orders %s by its own road, once, and only with the conditions accepted', async (id, method, body) => {
    // The first tap comes before the conditions are accepted, and verify proves that it sent
    // nothing. Of the two taps after that only one may send, as expectOne fails on a second
    // request.
    const block = await show(id, 'tv');
    await block.tap('Contratar');
    block.server.verify();
    await pick(block, 'Acepto');
    await block.tap('Contratar');
    await block.tap('Contratar');
    const order = block.server.expectOne(() => true);
    expect(order.request).toMatchObject({ method, body });
    order.flush({ error: { code: 0 } });
    await block.answer({});
    expect(block.text()).not.toContain('Contratar');
  });

  it('shows the product as contracted once its order went through without an answer', async () => {
    const block = await show('12', 'tv');
    await pick(block, 'Acepto');
    await block.tap('Contratar');
    // A 504 leaves open whether the order went through, so the block reads again. The offer now
    // lacks '12' while the inventory has it, and the block must then show the offering it kept
    // from the order, with its name and price.
    block.server.expectOne(() => true).flush(null, { status: 504, statusText: '-' });
    await block.answer({
      productOffering: [{ id: '13', productSpecification: { id: '13' } }],
      product: [{ id: '12', wzqProductType: 'Canal', status: 'Contratado' }],
    });
    expect(block.text()).toBe('Brivona TV con Netflix 5,00 En camino');
  });

  it('says that somebody else has contracted the channel, and has the list forget it', async () => {
    const params = [give(SharedNavParamKey.tamselTv, '12')];
    const block = await renderBlock(ContractTamselTvProductComponent, { module, params, customer: customerWithTv() });
    const refresh = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.refreshTamselTv, refresh);
    const contracted = { product: [{ id: '12', wzqProductType: 'Canal', status: 'PendienteAlta' }] };
    // The list has read the inventory before.
    let hasRead = false;
    // The first inventory comes without the channel and the later ones with it, so load finds it
    // only in its second read, after it has had the list forgotten.
    await block.answer((sent) => {
      const isInventory = sent.request.url.includes('inventario');
      sent.flush(isInventory && hasRead ? contracted : { productOffering: [] });
      hasRead ||= isInventory;
    });
    expect(block.text()).toBe('Es tuyo ya');
    expect(refresh).toHaveBeenCalledOnce();
  });

  it('has nothing to press while the price is unknown', async () => {
    // An offering without prices fails isPrice, and load throws, which gives the error text and
    // the retry instead of a button.
    const block = await show('12', 'tv', [], []);
    expect(block.text()).toBe('No está Reintentar');
  });

  it('leads to more about a plan also where the editors say nothing of it', async () => {
    const keys = {
      literalLinkMasInfo: 'Cómo funciona',
      cidLinkMoreInfo312: '1',
      Enlaces: [{ cid: '1', url: '/plan' }],
    };
    const block = await show('312', 'tvBriv', [], productOfferingPrice, { ...keys, literalInfoNetflix: '' });
    await block.tap('Cómo funciona');
    expect(block.page.followLink).toHaveBeenCalledOnce();
  });

  // The id 'F' is the one in idProductThirdBasicDz, so findById meets this subscription.
  const football = (status: string) => [{ status, productOffering: { id: 'F' } }];
  // 'suspended' has no entry of its own in configByStates and takes the default. 'Product not
  // found' counts as an answer without subscriptions, so it gives defaultNotProduct, while 'Down'
  // is a failure and leaves the state unknown, which is the default again. For the plan, the title
  // without 'Brivona TV con' leaves ' Netflix', and 'Plan:$1.' becomes 'Plan: Netflix.'
  it.each<[string, 'tv' | 'tvBriv', object, string]>([
    ['312', 'tv', [], 'Aviso del grupo'],
    ['312', 'tvBriv', [], 'Plan: Netflix. Cambias a Brivona TV con Netflix.'],
    ['9', 'tv', football('active'), 'Ya lo ves'],
    ['9', 'tv', football('suspended'), 'Míralo'],
    ['9', 'tv', { message: 'Product not found' }, 'No lo tienes'],
    ['9', 'tv', { message: 'Down' }, 'Míralo'],
  ])('gives %s on %s its notices (%o)', async (id, kind, subscriptions, notices) => {
    const shown = (await show(id, kind, subscriptions)).text().replace(' 5,00', '');
    expect(shown).toBe(`Brivona TV con Netflix ${notices} Acepto Contratar`);
  });
});
