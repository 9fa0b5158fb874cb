import { TestRequest } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { CmsImageListModel } from '@app/cms/models/cms-image.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { PlanDescriptionModel } from '@app/domain/products/my-plan-descriptions/plan-description.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ResourceClient } from '@app/shell/http/resource-client';
import { pick } from '@testing/form-input';
import { RenderedBlock, renderBlock } from '@testing/render-block';
import { findCampaignPicture } from './campaigns/campaign-pictures';
import { giveOffer } from './campaigns/chosen-offer';
import { modulePromotionComponent } from './module-promotion/module-promotion.component';
import { MyCustomOffersDetailsComponent } from './my-custom-offers-details/my-custom-offers-details.component';
import { MyCustomOffersRenewComponent } from './my-custom-offers-renew/my-custom-offers-renew.component';
import { MyCustomOffersComponent } from './my-custom-offers/my-custom-offers.component';
import { WeRecommendYouComponent } from './we-recommend-you/we-recommend-you.component';

const [LANDLINE, MOBILE] = ['910000001', '600000002'];
const campaign = (code: string, codSAP: string) => ({
  codCampaign: code,
  nomCampaign: code,
  detalleProductos: [{ codSAP, descripcionComercial: 'Gratis' }],
});
const campaigns = {
  result: [
    { idUser: LANDLINE, campaignNum: [campaign('Vieja', 'ACEPTADO')] },
    {
      idUser: MOBILE,
      campaignNum: [campaign('Gigas', 'INFORMADO'), campaign('Lenta', 'pendiente')],
    },
  ],
};
/** The landline is the active line. */
const setting = {
  customer: {
    lines: [
      { kind: 'landline' as const, number: LANDLINE },
      { kind: 'mobile' as const, number: MOBILE },
    ],
  },
  before: () => (inject(CustomerViewProvider).getData = async () => undefined),
};
const params = (codCampaign: string) => giveOffer({ codCampaign, phoneNumber: MOBILE });
const forTheMobile = [{ name: 'TELEFONO_MOVIL', value: MOBILE }];

async function posted(block: RenderedBlock<unknown>, reply: object): Promise<unknown[]> {
  const bodies: unknown[] = [];
  await block.answer((request) => {
    if (request.request.method === 'POST') bodies.push(request.request.body);
    request.flush(reply);
  });
  return bodies;
}

it.each([
  ['4:a,0:b', '4', 'a'],
  ['4:a,0:b', '3', 'b'],
  ['4:,0:b', '4', 'b'],
  ['4:a,4:b:c,4', '4', 'b'],
  ['4:a', '3', ''],
])('the pairs "%s" give product %s the picture "%s"', (pairs, product, cid) => {
  const images = new CmsImageListModel().deserializeCmsData([{ cid: 'a' }, { cid: 'b' }]);
  expect(findCampaignPicture(pairs, images, product).cid).toBe(cid);
});

it('the list leaves out what was accepted, and tells of a failed read', async () => {
  const list = await renderBlock(MyCustomOffersComponent, { module: { literalMobileLine: 'Móvil' } });
  await list.answer(500);
  expect(list.text()).toContain('No hemos podido cargar tus ofertas');
  await list.tap('Reintentar');
  await list.answer(campaigns);
  expect(list.text()).toMatch(/^Móvil: 600 000 002 Gigas ?Lenta$/);
});

describe('an offer', () => {
  const module = {
    literalCodSapDisabled: 'PENDIENTE',
    literalEnCurso: 'En curso',
    literalLegalConditions: 'Acepto',
    literalBotonActivar: 'Activar',
    literalKOContractSubtitle: 'Repite',
    literalCrmErrorSubtitle: 'Caducada',
  };
  async function open(code: string, answer: object = campaigns) {
    const block = await renderBlock(MyCustomOffersDetailsComponent, { ...setting, module, params: params(code) });
    await block.answer(answer);
    return block;
  }

  it('is ordered once, for its own line and not the active one', async () => {
    const block = await open('Gigas');
    await pick(block, 'Acepto');
    await block.tap('Activar');
    await block.tap('Activar');
    expect(await posted(block, {})).toEqual([
      { category: 'ACEPTAR_CAMPANAS', orderItem: [{ product: { id: 'Gigas', productCharacteristic: forTheMobile } }] },
    ]);
    expect(block.text()).toMatch(/En curso Gratis$/);
    expect(block.page.stack.popToRoot).toHaveBeenCalledOnce();
  });

  it.each([
    [593, 'Caducada', 1],
    [100, 'Repite', 0],
  ])('refused with detail %i says "%s"', async (code, notice, timesLeft) => {
    const block = await open('Gigas');
    await pick(block, 'Acepto');
    await block.tap('Activar');
    await block.answer({ error: { code: 500, details: [{ code }] } });
    expect(block.alerts).toEqual([notice]);
    expect(block.page.stack.popToRoot).toHaveBeenCalledTimes(timesLeft);
  });

  it('refused for an unpaid bill says so, and not to try again', async () => {
    const block = await open('Gigas');
    await pick(block, 'Acepto');
    await block.tap('Activar');
    await block.answer({ error: { code: 515 } });
    expect(block.alerts).toEqual([expect.stringContaining('Tienes una factura sin pagar')]);
  });

  it.each([
    ['Lenta', /En curso Gratis$/],
    ['Otra', /^Esta oferta ya no está disponible/],
  ])('"%s" cannot be ordered', async (code, text) => {
    expect((await open(code)).text()).toMatch(text);
  });

  it.each([
    ['5 € al mes', 'INFORMADO', /5 € al mes Acepto Activar$/],
    ['', 'INFORMADO', /^No hemos podido cargar esta oferta/],
    ['', 'PENDIENTE', /En curso$/],
  ])('without a description, but with "%s", reads so while %s', async (desc, codSAP, text) => {
    const offer = { codCampaign: 'Corta', desc, detalleProductos: [{ codSAP }] };
    const block = await open('Corta', { result: [{ idUser: MOBILE, campaignNum: [offer] }] });
    expect(block.text()).toMatch(text);
  });
});

describe('a renewal', () => {
  const module = {
    literalCodSapDisabled: 'PENDIENTE',
    literalMicroError: 'Sin datos',
    literalMessenger: 'Casa',
    literalPostOffice: 'Oficina',
    literalFree: 'gratis',
    literalConditionsPayment: 'Acepto',
    literalBuy: 'Comprar',
  };
  const site = (id: string, description: string, cost: string) => ({
    id,
    description,
    relatedParty: [{ name: 'gastosEnvio', id: cost }],
  });
  const atHome = site('0', 'MENSAJERO', '0');
  /** The read of the device puts its figures into fields that are named after other things. */
  const figures = { descripcionSAP: '49', idProducto: '24' };
  const fees = { codOferta: '12,5', idOfertaCatalogo: '24' };
  const deviceWith = (product: object, offer: object) => ({
    result: [{ campaignNum: [{ desc: 'Nébula', detalleProductos: [{ ...product, offertDetails: [offer] }] }] }],
  });
  const postalContact = [{ streetName: 'Mayor', postCode: '28005' }];

  const answerWith =
    ({ device = deviceWith(figures, fees), sites = [atHome], contact = postalContact as object[] }) =>
    (request: TestRequest) => {
      const { urlWithParams: url } = request.request;
      if (url.includes('geographicSite')) request.flush(sites);
      else if (url.includes('dispositivoCampana')) request.flush(device);
      else
        request.flush(
          url.includes('campaing') ? campaigns : { customer: { id: '7', postalContact: contact }, error: { code: 0 } },
        );
    };

  async function open(answers: Parameters<typeof answerWith>[0]) {
    const block = await renderBlock(MyCustomOffersRenewComponent, { ...setting, module, params: params('Gigas') });
    await block.answer(answerWith(answers));
    return block;
  }

  async function chooseOffice(picked: object) {
    const block = await open({ sites: [atHome, site('1', 'ESTAFETA', '4.5')] });
    expect(block.text()).toMatch(/Casa gratis.*Oficina 4,50/);
    await pick(block, 'Oficina', 'Acepto');
    TestBed.inject(EventBus).publish(AppEvents.changeOffice, new GeographicSiteModel(picked));
    await block.fixture.whenStable();
    await block.tap('Comprar');
    return posted(block, {});
  }

  it('goes to the office that was picked last', async () => {
    const product = { id: 'Gigas', wzqProductType: 'ESTAFETA', href: '2', productCharacteristic: forTheMobile };
    expect(await chooseOffice(site('2', 'ESTAFETA', '3'))).toEqual([
      { category: 'ACEPTAR_CAMPANAS_RENOVE', orderItem: [{ quantity: '3', product }] },
    ]);
  });

  it.each([
    ['has vanished', {}],
    ['has no price', site('2', 'ESTAFETA', '')],
  ])('is not sent to an office that %s', async (_, office) => {
    expect(await chooseOffice(office)).toEqual([]);
  });

  it('is not bought when the delivery that was chosen has lost its price meanwhile', async () => {
    const block = await open({});
    await pick(block, 'Casa');
    TestBed.inject(ResourceClient).forgetAnswers();
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    await block.answer(answerWith({ sites: [site('0', 'MENSAJERO', '')] }));
    expect(block.text()).toContain('No hemos podido saber cuánto cuesta este envío.');
    await pick(block, 'Acepto');
    await block.tap('Comprar');
    expect(await posted(block, {})).toEqual([]);
  });

  it.each([
    ['MENSAJERO', 'the post office has no price', { sites: [atHome, site('1', 'ESTAFETA', '')] }],
    ['ESTAFETA', 'the customer has no address', { sites: [atHome, site('1', 'ESTAFETA', '2')], contact: [] }],
  ])('can only go by %s when %s', async (delivery, _, answers) => {
    const block = await open(answers);
    await pick(block, 'Casa', 'Oficina', 'Acepto');
    await block.tap('Comprar');
    expect(JSON.stringify(await posted(block, {}))).toContain(delivery);
  });

  it.each([
    ['the initial payment', { device: deviceWith({ ...figures, descripcionSAP: '' }, fees) }],
    ['the monthly payment', { device: deviceWith(figures, { idOfertaCatalogo: '24' }) }],
    ['the number of payments', { device: deviceWith(figures, { codOferta: '12,5' }) }],
  ])('is not for sale without %s', async (_, answers) => {
    expect((await open(answers)).text()).toBe('Sin datos Reintentar');
  });
});

it('a promotion stays on offer after a refusal, and no longer after a yes', async () => {
  const module = { literalButtonAcceptOffer: 'Quiero', literalErrorMicro: 'Repite', literalPromotionAccepted: 'Tuya' };
  const block = await renderBlock(modulePromotionComponent, { ...setting, module });
  await block.answer({ interactions: [{ reason: 'Rechaza' }] });
  await block.tap('Quiero');
  await block.answer({ result: 'KO' });
  expect(block.alerts).toEqual(['Repite']);

  await block.tap('Quiero');
  expect(await posted(block, { result: 'OK', interactions: [{ reason: 'Acepta' }] })).toEqual([
    { name: 'CUSTOMER_CONTACT', reason: 'Acepta' },
  ]);
  expect(block.text()).toBe('Tuya');
});

it('a recommendation tells what a television includes that goes with no landline', async () => {
  const block = await renderBlock(WeRecommendYouComponent, {
    customer: { lines: [{ kind: 'tvBriv', number: '', components: ['C_7'] }] },
    before: () => {
      inject(CustomerViewProvider).getData = async () => undefined;
      Object.assign(inject(ProductCatalogProvider), {
        getData: async () => undefined,
        getTvPlanDescriptions: (ids: string[]) =>
          ids.filter((id) => id === 'C_7').map((id) => new PlanDescriptionModel(id)),
      });
    },
  });
  expect(block.text()).toBe('C_7.');
});
