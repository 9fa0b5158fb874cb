import { TestRequest } from '@angular/common/http/testing';
import { Type, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Flows } from '@app/cms/flow/flow';
import { injectLine } from '@app/customer/active-line/block-line';
import { DeliverySiteType, GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { writeBody } from '@app/domain/orders/write-body';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { JsonRecord } from '@app/shell/json/read-json';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { pick, type } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { SendMessengerComponent } from '../send-messenger/send-messenger.component';
import { SMConfirmDataComponent } from '../sm-confirm-data/sm-confirm-data.component';
import { SMSelectedEsimFormatComponent } from '../sm-selected-esim-format/sm-selected-esim-format.component';
import { SMSelectedESimFormatComponent } from '../sm-selected-sim-format/sm-selected-sim-format.component';
import { SMStorageDataModel, createPostRequest, simReplacementFlow } from './sim-replacement';

const { MENSAJERO, ESTAFETA, CORREOS_BUZON, PICKUP_POINT } = DeliverySiteType;
const holder = { externalId: '12345678Z', fullName: 'Ana Gil', orderItemId: '1' };
const shown = { sendType: '', totalCost: '(4,95 €)', address: 'Mayor 1' };

const step = <T>(component: Type<T>, module: JsonRecord, choices: Partial<SMStorageDataModel>, then?: () => void) =>
  renderBlock(component, {
    module,
    customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
    before: () => {
      const line = injectLine()!;
      inject(Flows).begin(simReplacementFlow, { line, state: 'FORMATO', replacementReason: 'Otro', ...choices });
      then?.();
    },
  });
const recorded = () => TestBed.inject(Flows).find(simReplacementFlow)?.record();

describe('the order of a replacement', () => {
  const at = (id: string, type = 'direccionLogistica') => ({ id, type });

  it.each([
    [{ delivery: { ...shown, sendTypeName: MENSAJERO } }, [at('0', 'direccionCliente')]],
    [{ delivery: { ...shown, sendTypeName: CORREOS_BUZON } }, [at('0')]],
    [{ delivery: { ...shown, sendTypeName: ESTAFETA, officeId: '28' } }, [at('28')]],
    [{ delivery: { ...shown, sendTypeName: PICKUP_POINT, pickupPointId: 'PP' } }, [at('PP')]],
    [
      { contacts: { mail: '', phoneNumber: '600333444', isEdited: false } },
      [at('', 'direccionEmail'), at('600333444', 'telefonoSMS')],
    ],
  ])('names the places of %j', (choices, place) => {
    const record = { state: 'ROBO', type: 'X', ...choices } as SMStorageDataModel;
    expect(writeBody(createPostRequest(record, holder))).toEqual({
      externalId: '12345678Z',
      category: 'REEMPLAZO_SIM',
      type: 'X',
      state: 'ROBO',
      orderItem: [{ id: '1', appointment: record.delivery?.sendTypeName, product: { place } }],
    });
  });
});

describe('the delivery of a card', () => {
  const module = {
    arrayShippingMethods: 'MENSAJERO,ESTAFETA,CORREOS_BUZON',
    literalMessenger: 'Mensajero',
    literalPostOffice: 'Correos',
    literalCorreosBuzon: 'Buzón',
    literalPickupPoint: 'Punto',
    literalEuroSymbol: '€',
    literalFree: 'gratis',
    literalCost: '3 €',
    literalButton: 'Seguir',
    literalMicroError: 'Sin envíos',
  };
  const customer = { id: 'CLI-7-1', postalContact: [{ streetName: 'Mayor', postCode: '28005' }] };
  const site = (description: string, cost: string, id = '0', postcode = '') => ({
    id,
    description,
    name: `Oficina ${id}`,
    address: { postcode },
    relatedParty: [{ name: 'gastosEnvio', id: cost }],
  });
  const answering =
    (sites: object, record: object = { customer }) =>
    (request: TestRequest) =>
      request.flush(request.request.url.includes('geographicSite') ? sites : record);

  it('offers what editors and backend both allow, and follows the office that is picked', async () => {
    const block = await step(SMSelectedESimFormatComponent, module, { type: 'SIM' });
    await block.answer(
      answering([
        site(MENSAJERO, '0.0'),
        site(CORREOS_BUZON, '0.00'),
        site(PICKUP_POINT, '1'),
        site(ESTAFETA, '9', 'far', '28013'),
        site(ESTAFETA, '1234.5', 'near', '28005'),
      ]),
    );
    expect(block.text()).toMatch(/Correos 1\.234,50€ ?Oficina near.*Buzón gratis/);
    expect(block.text()).not.toMatch(/Mensajero|Punto/);
    const changeOffice = async (office?: object) => {
      TestBed.inject(EventBus).publish(AppEvents.changeOffice, new GeographicSiteModel(office));
      await block.fixture.whenStable();
      await block.tap('Seguir');
    };

    await pick(block, 'Correos');
    await changeOffice();
    expect(recorded()).toMatchObject({ holder: { externalId: 'CLI7-1' }, delivery: { officeId: 'near' } });
    await changeOffice(site(ESTAFETA, '2', 'other', '46023'));
    expect(recorded()?.delivery).toMatchObject({
      officeId: 'other',
      address: 'Oficina other: 46023',
      totalCost: '2,00€',
    });
    for (const totalCost of ['Consultar', '6 <EUR>']) {
      await changeOffice(site(ESTAFETA, totalCost, 'other'));
      expect(recorded()?.delivery).toMatchObject({ totalCost });
    }
    await changeOffice(site(ESTAFETA, '0.0', 'closed'));
    expect(block.page.followLink).toHaveBeenCalledTimes(4);
  });

  it('tells of the office itself behind its row’s link', async () => {
    const texts = { ...module, literalMasInfo: 'Más', literalCerrarButton: 'Cerrar' };
    const block = await step(SMSelectedESimFormatComponent, texts, { type: 'SIM' });
    const presentAlert = vi.spyOn(TestBed.inject(AlertProvider), 'presentAlert').mockReturnValue(undefined as never);
    await block.answer(answering([site(ESTAFETA, '1', '<near>')]));
    await block.tap('Más');
    expect(presentAlert.mock.lastCall?.[0]).toMatchObject({
      title: 'Oficina &lt;near&gt;',
      buttons: expect.arrayContaining([expect.objectContaining({ text: 'Cerrar' })]),
    });
  });

  it('is free where no answer names a cost, and goes to a post office without any address', async () => {
    const block = await step(SMSelectedESimFormatComponent, module, { type: 'SIM' });
    await block.answer(
      answering([site(MENSAJERO, '1'), site(CORREOS_BUZON, '1'), { id: '7', description: ESTAFETA }], {}),
    );
    expect(block.text()).not.toMatch(/Mensajero|Buzón/);
    await pick(block, 'Correos');
    await block.tap('Seguir');
    expect(recorded()).toMatchObject({
      holder: { externalId: '12345678Z' },
      delivery: { officeId: '7', totalCost: 'gratis' },
    });
  });

  it('waits for the record of the customer', async () => {
    const block = await step(SMSelectedESimFormatComponent, module, { type: 'SIM' });
    await block.answer(answering([site(MENSAJERO, '1')], { customer, error: { code: 7 } }));
    expect(block.text()).toBe('Sin envíos Reintentar');
  });

  it('records the courier where there is no choice', async () => {
    const block = await step(SendMessengerComponent, module, { type: 'SIM' });
    await block.answer({ customer });
    await block.tap('Seguir');
    expect(recorded()?.delivery).toMatchObject({ sendTypeName: MENSAJERO, totalCost: '3 €' });
  });
});

describe('the contacts of an eSIM', () => {
  it('takes the mobile number that stands in the open box, and waits while it is none', async () => {
    const module = {
      literalModifyPhoneNumber: 'Cambiar móvil',
      literalInvalidPhoneNumber: 'No vale',
      literalMailOkButton: 'Guardar',
      literalButton: 'Seguir',
    };
    const block = await step(SMSelectedEsimFormatComponent, module, { type: 'ESIM' });
    await block.answer({});
    await block.tap('Cambiar móvil');
    await type(block, '910 100 100');
    await block.tap('Seguir');
    expect(block.text()).toContain('No vale');
    expect(recorded()?.contacts).toBeUndefined();
    await type(block, '7a11-222 333 4');
    await block.tap('Guardar');
    await block.tap('Cambiar móvil');
    await block.tap('Seguir');
    expect(recorded()?.contacts).toMatchObject({ phoneNumber: '711222333', isEdited: true });
    await block.tap('Cambiar móvil');
    await type(block, '600999888');
    await block.tap('Seguir');
    expect(recorded()?.contacts).toMatchObject({ phoneNumber: '600999888' });
  });
});

describe('the summary', () => {
  const module = {
    literalButtonOk: 'Confirmar',
    literalByCourier: 'Mensajero',
    literalTotalCostSIM: 'Total',
    literalAlertKoMessHasOrder: 'Ya hay un pedido',
    literalAlertMessageSIM: 'En camino',
  };
  const choices = { type: 'SIM', holder, delivery: { ...shown, sendTypeName: MENSAJERO } };

  it('stays after a refusal, and orders once after the code', async () => {
    const { text, tap, answer, alerts, secondFactor, page, server } = await step(
      SMConfirmDataComponent,
      module,
      choices,
    );
    expect(text()).toMatch(/600 111 222.*Mensajero.*Total 4,95 €/);
    // The order that stands in the way may be somebody else's, and newer than what the app knows.
    const orders = () => TestBed.inject(ProductOrderProvider).getOrdersInProgress();
    const known = orders();
    await answer({ productOrder: [] });
    await known;
    await tap('Confirmar');
    await answer({ error: { code: '1164' } });
    const renewed = orders();
    await answer({ productOrder: [{ id: '7', orderItem: [{ id: '1' }] }] });
    expect((await renewed).orders).toHaveLength(1);
    const codes = ['501', 0];
    await tap('Confirmar');
    await answer((request) => request.flush({ error: { code: codes.shift() } }));
    expect(secondFactor).toHaveBeenCalledExactlyOnceWith({ operation: 'modifySim', checkMonoLine: true });
    expect(alerts).toEqual(['Ya hay un pedido', 'En camino']);
    expect(page.leave).toHaveBeenCalledOnce();
    expect(recorded()).toBeUndefined();
    await tap('Confirmar');
    server.verify();
  });

  it.each([
    ['the third step was skipped', { type: 'SIM' }, undefined],
    [
      'another line has become active',
      choices,
      () => inject(SessionState).activeLine.set({ phoneNumber: '600333444', profile: CmsProfile.MOBILE }),
    ],
  ])('has no button when %s', async (_case, record, then) => {
    const { element } = await step(SMConfirmDataComponent, module, record, then);
    expect(element.querySelector('app-step-lost')).not.toBeNull();
    expect(element.querySelector('button')).toBeNull();
  });
});
