import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { CaCartItemModel } from '@app/domain/orders/commercial-act/cart.model';
import { LoginSession } from '@app/signin/session/login-session';
import { renderBlock } from '@testing/render-block';
import { SampleTvProduct, beginTvContract, tvCatalogue, tvPack, withLandline } from '@testing/tv-offer';
import { TvContractStateModel } from '../contract-state/tv-contract-state.model';
import { ContractTamselTvServiceComponent } from './contract-tamsel-tv-service.component';

const module = {
  literalButton: 'Contratar',
  literalTotalPrice: 'Total',
  literalFeeEnroll: 'Envío',
  literalAlertTitleOk: 'Hecho',
  literalAlertMessageOk3: 'Síguelo en',
  literalAlertMessageOk4: 'Mis pedidos',
  literalAlertTitleKo: 'Error',
  literalAlertMessageKo1: 'Llámanos',
};

const basic: SampleTvProduct = { id: 'basic', amounts: [12] };
const extra: SampleTvProduct = { id: 'extra', subcategory: 'Canal Secundario', amounts: [3] };
const shipping: SampleTvProduct = { id: 'shipping', subcategory: 'Gastos de envío', amounts: [4.95] };
const decoder: SampleTvProduct = {
  id: 'decoder',
  subcategory: 'Descodificador',
  amounts: [],
  offering: {
    productOfferingTerm: [{ name: 'Permanencia tv', duration: '12' }],
    productOfferingPrice: [
      {
        price: ['cuota', 'oferta', 'permanencia'].map((priceType) => ({ priceType, taxIncludedAmount: '60' })),
        productOfferingPriceAlteration: { name: 'Cesión', price: { priceType: 'descuento', taxIncludedAmount: 0 } },
      },
    ],
  },
};

const brandTv = { basicPacks: [tvPack('basic', 10)], extraPacks: [tvPack('extra', 3)] };
const groupTv = {
  ...brandTv,
  isTvBv: false,
  deliverPostalContact: new PostalContactModel({ city: 'GETAFE', stateOrProvince: 'MADRID', wzqAdditionalInfo: '3 B' }),
  deliveryDirection: 'CALLE MAYOR Nº 1',
};

async function contract(order: Partial<TvContractStateModel>, products: SampleTvProduct[], deliveryStatus = 200) {
  const before = beginTvContract(order);
  const block = await renderBlock(ContractTamselTvServiceComponent, { module, before, customer: withLandline });
  await block.answer(tvCatalogue(products));
  const button = block.element.querySelector<HTMLButtonElement>('.button')!;
  expect(button.disabled).toBe(true);
  block.element.querySelector('input')!.click();
  await block.fixture.whenStable();
  await block.tap('Contratar');
  const checks: string[] = [];
  let cart: CaCartItemModel[] | undefined;
  await block.answer((sent) => {
    if (sent.request.method === 'GET') {
      checks.push(sent.request.urlWithParams);
      return sent.flush([], { status: deliveryStatus, statusText: '-' });
    }
    cart = sent.request.body.ac_product_order.cartItem[0].cartItem;
    sent.flush({ commercialAct: { id: 1 } });
  });
  const items = cart?.map(({ id, product }) => [id, product?.productRelationship?.[0].type]);
  return { ...block, button, checks, cart, items };
}

describe('the contract step', () => {
  it('orders the brand’s TV once, at the price that it shows, and goes to the final page', async () => {
    const { text, items, cart, checks, alerts, button, page } = await contract(brandTv, [
      { ...basic, amounts: [5, 12] },
      extra,
      decoder,
      shipping,
    ]);
    expect(text()).toContain('Total 8,00');
    expect(text()).not.toContain('Envío');
    expect(items).toEqual([
      ['1-701', '11'],
      ['1-extra', 'Canal Secundario BTV'],
      ['1-basic', 'Canal Principal BTV'],
    ]);
    expect(cart?.[2].itemPrice?.[0].price).toEqual({
      dutyFreeAmount: { unit: 'EUR' },
      taxIncludedAmount: { unit: 'EUR', value: 5 },
    });
    expect([checks, alerts, button.disabled]).toEqual([[], ['Hecho'], true]);
    expect(page.followLink).toHaveBeenCalledOnce();
  });

  it('checks the delivery of the group’s TV, orders it with its decoder, and goes home', async () => {
    const { items, cart, checks, alerts, page } = await contract(groupTv, [basic, extra, decoder, shipping]);
    expect(checks).toEqual([expect.stringMatching(/city=MADRID&vapId=decoder/)]);
    expect(items).toEqual([
      ['1-701', '11'],
      ['1-decoder', 'Descodificador'],
      ['1-shipping', 'Gastos de envío'],
      ['1-extra', 'Canal Secundario'],
      ['1-basic', 'Canal Principal'],
      [undefined, 'Metodo de entrega'],
    ]);
    expect(cart?.every(({ cartItemRelationship }) => cartItemRelationship?.[0].id === '1-701')).toBe(true);
    expect(cart?.[1].itemPrice?.map((one) => [one.recurringChargePeriod, one.priceAlteration?.[0].name])).toEqual([
      [undefined, 'Cesión'],
      [undefined, undefined],
      ['12', undefined],
    ]);
    expect(cart?.[5].product?.place).toMatchObject([
      { city: 'GETAFE', floorNumber: '3 B', completeAddress: 'CALLE MAYOR Nº 1' },
    ]);
    expect(alerts).toEqual(['Hecho Síguelo en "Mis pedidos"']);
    expect(page.stack.popToRoot).toHaveBeenCalledOnce();
  });

  it('orders the group’s TV without a decoder where the catalogue holds none', async () => {
    const { items, checks, alerts } = await contract(groupTv, [basic, extra]);
    expect(items).toEqual([
      ['1-701', '11'],
      ['1-extra', 'Canal Secundario'],
      ['1-basic', 'Canal Principal'],
      [undefined, 'Metodo de entrega'],
    ]);
    expect([checks, alerts]).toEqual([[], ['Hecho Síguelo en "Mis pedidos"']]);
  });

  it('orders what has no price of its own, and shows no fee without a figure', async () => {
    const noOffering = { amounts: undefined, offering: undefined };
    const { text, items, alerts } = await contract(groupTv, [
      basic,
      { ...extra, subcategory: '' },
      { ...decoder, ...noOffering },
      { ...shipping, ...noOffering },
    ]);
    expect(text()).not.toContain('Envío');
    expect(items?.map(([id]) => id)).toEqual(['1-701', '1-decoder', '1-shipping', '1-extra', '1-basic', undefined]);
    expect(alerts).toEqual(['Hecho Síguelo en "Mis pedidos"']);
  });

  it.each([
    ['an offering', [basic, { ...extra, amounts: undefined }]],
    ['a price', [basic, { ...extra, amounts: [] }]],
    ['a pack', [basic]],
  ])('has nothing to press while the catalogue lacks %s', async (_case, products) => {
    const before = beginTvContract(brandTv);
    const block = await renderBlock(ContractTamselTvServiceComponent, { module, before, customer: withLandline });
    await block.answer(tvCatalogue(products));
    expect(block.text()).toMatch(/Reintentar$/);
  });

  it('is in doubt about a lost order for the same television, not for the other', async () => {
    await renderBlock(ContractTamselTvServiceComponent, { module, customer: withLandline });
    const doubtsAbout = (isTvBv: boolean) => TestBed.runInInjectionContext(beginTvContract({ isTvBv })).doubts;
    doubtsAbout(true).add('lost');
    expect([doubtsAbout(false).has('lost'), doubtsAbout(true).has('lost')]).toEqual([false, true]);
  });

  it('looks after a refusal whether the line has a television by now', async () => {
    const before = () => {
      TestBed.inject(LoginSession).loginData.userId = '12345678Z';
      return beginTvContract(brandTv)();
    };
    const block = await renderBlock(ContractTamselTvServiceComponent, { module, before, customer: withLandline });
    await block.answer(tvCatalogue([basic, extra]));
    block.element.querySelector('input')!.click();
    await block.fixture.whenStable();
    await block.tap('Contratar');
    const asked: string[] = [];
    await block.answer((sent) => {
      asked.push(sent.request.url);
      sent.flush({ error: { code: 409 } });
    });
    expect(block.alerts).toEqual(['Error Llámanos']);
    expect(asked).toContainEqual(expect.stringContaining('customerView'));
  });

  it.each([404, 504])('posts nothing, and says so, when the delivery is answered with %i', async (status) => {
    const { cart, alerts, button } = await contract(groupTv, [basic, extra, decoder], status);
    expect([cart, alerts, button.disabled]).toEqual([undefined, ['Error'], false]);
  });
});
