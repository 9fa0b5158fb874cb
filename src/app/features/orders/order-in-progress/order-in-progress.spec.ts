import dayjs from 'dayjs';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { renderBlock } from '@testing/render-block';
import { OrderInProgressComponent } from './order-in-progress.component';
import { OrderInProgressCmsModel } from './order-in-progress.cms-model';
import { orderCardsOf } from './order-in-progress.view-model';

const cms = new OrderInProgressCmsModel().deserializeCmsData({
  literalService: 'Estado del servicio',
  literalPortability: 'Fecha de portabilidad',
  literalAddress: 'Dirección de envío',
  literalContact: 'Persona de contacto',
  literalLinkSubtitle: 'Hasta',
  orderStatusGroups: '0:Enviado,1:Incidencia,2:Equipamiento Perdido',
  orderStatusCodes: '0:EQENV/1:EQENVINC,EQDEV/2:EQPERD',
  orderStatusCodeEmpty: 'Sin estado',
  orderStatusColorRed: '1,2',
  orderStatusColorGreen: '0',
  orderStatusLogEditables: '0',
  orderStatusTransEditables: '0',
  orderStatusTransTime: '48',
  typeTypologyEditable: '1',
  typeAddress: '1',
  orderDeliveryTypology: '1:A domicilio',
  portabilityStatus: 'CANCELADO',
});

const daysAgo = (days: number, pattern = 'DD/MM/YYYY') => dayjs().subtract(days, 'day').format(pattern);
const deadline = (date: string) => ({ note: [{ author: 'Fecha límite de cancelación', date }] });

/** An order that may be changed in every way, but for what is given. */
function orderWith({ order = {}, place = {}, device = {} }: Record<string, JsonRecord>): ProductOrderModel {
  const street = { streetType: 'CALLE', streetName: 'SOL', streetNr: '4', floorNumber: '2' };
  const address = { type: '1', ...street, postCode: '28005', city: 'MADRID', stateOrProvince: 'MADRID', ...place };
  const orderItem = [
    { id: '1', product: { place: [address] } },
    { id: '2', state: 'EQENV', appointment: daysAgo(1, 'DD/MM/YYYY HH:mm:ss'), ...device },
  ];
  return new ProductOrderModel({ state: 'En curso', orderItem, ...deadline(''), ...order });
}

const cardOf = (given: Record<string, JsonRecord>) => orderCardsOf([orderWith(given)], cms)[0];

describe('the cards of the orders', () => {
  it('show an order until the thirtieth day after it was completed', () => {
    const dates = [daysAgo(29), daysAgo(30), daysAgo(-3), 'No aplica'];
    const orders = dates.map((completionDate, id) => orderWith({ order: { id, completionDate } }));
    expect(orderCardsOf(orders, cms).map(({ id }) => id)).toEqual(['0', '2', '3']);
  });

  it.each([
    [{}, 'A domicilio\nCALLE SOL Nº 4 2, 28005 MADRID (MADRID)'],
    [{ streetNr: 'S/N', type: '9' }, 'CALLE SOL, 28005 MADRID (MADRID)'],
    [{ city: '' }, 'A domicilio\n_'],
  ])('write the address of %o', (place, address) => {
    expect(cardOf({ place }).orderInProgressItems[4].inputData).toBe(address);
  });

  it.each([
    ['EQENV', 'Enviado', 'green'],
    ['ENVINC', 'Incidencia', 'red'],
    ['EQPERD', 'Pedido en reparto', 'red'],
    ['', 'Sin estado', undefined],
    ['OTRO', 'Sin estado', undefined],
  ])('name the device state "%s" %s', (state, data, orderStatusColor) => {
    expect(cardOf({ device: { state } }).devices).toMatchObject([{ data, orderStatusColor }]);
  });

  const both = ['Dirección de envío', 'Persona de contacto'];
  it.each<[string, Record<string, JsonRecord>, string[], boolean]>([
    ['all fits', {}, both, true],
    ['there is no portability', { order: { expectedCompletionDate: 'Sin portabilidad' } }, [], true],
    ['the address is of another type', { place: { type: '2' } }, [], false],
    ['it goes to a post office', { place: { name: 'DIRECCION ENVIO ESTAFETA' } }, both, false],
    ['the device has come too far', { device: { state: 'EQDEV' } }, [], false],
    ['the device has no state', { device: { state: '' } }, [], false],
    ['the appointment is long past', { device: { appointment: daysAgo(3, 'DD/MM/YYYY HH:mm:ss') } }, both, false],
    ['there is no appointment', { device: { appointment: '' } }, both, false],
  ])('offer what may be changed when %s', (_, given, rows, isChangeable) => {
    const { orderInProgressItems, devices } = cardOf(given);
    expect(orderInProgressItems.filter(({ editLink }) => editLink).map(({ inputTitle }) => inputTitle)).toEqual(rows);
    expect(devices[0].isChangeable).toBe(isChangeable);
  });

  it('give each portability that can be cancelled a link with its own deadline', () => {
    const orders = [
      deadline('2031-03-05T14:00:00'),
      deadline(''),
      deadline('pronto'),
      { state: 'Cancelado' },
      { note: [] },
    ];
    const cards = orderCardsOf(
      orders.map((order) => orderWith({ order })),
      cms,
    );
    expect(cards.map((card) => card.orderInProgressItems[2].cancelLink?.subtitle)).toEqual([
      'Hasta (05/03/2031 14:00)',
      'Hasta (Sin Confirmar)',
      'Hasta (pronto)',
      undefined,
      undefined,
    ]);
  });
});

it('the orders of one account show though another never answers', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const customer = { accounts: { A1: {}, A2: {} } };
  const { server, text } = await renderBlock(OrderInProgressComponent, {
    module: { literalTitle: 'Pedido' },
    customer,
  });
  await vi.advanceTimersByTimeAsync(10);
  server.expectOne(({ urlWithParams }) => urlWithParams.includes('A1')).flush({ productOrder: [{ id: '1' }] });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(text()).toMatch(/de la cuenta A2.*Pedido/);
});

it('the orders of an account that fails are named as missing, until another try brings them', async () => {
  const customer = { accounts: { A1: {}, A2: {} } };
  const block = await renderBlock(OrderInProgressComponent, { module: { literalTitle: 'Pedido del' }, customer });
  const order = (id: string) => ({ productOrder: [{ id }] });
  await block.answer((request) => {
    if (request.request.urlWithParams.includes('A2')) request.flush(null, { status: 500, statusText: 'KO' });
    else request.flush(order('1'));
  });
  expect(block.text()).toMatch(/No hemos podido cargar los pedidos de la cuenta A2\. Reintentar.*Pedido del/);
  await block.tap('Reintentar');
  await block.answer(order('2'));
  expect(block.text()).not.toContain('No hemos podido');
  expect(block.text().match(/Pedido del/g)).toHaveLength(2);
});
