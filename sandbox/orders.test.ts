import assert from 'node:assert/strict';
import { test } from 'node:test';
import { bases } from './http';
import { open } from './test-browser';
import { ordersOf } from './world/orders';

const orders = `${bases.urlMicroServicesOpenapi}pedidos/v1/productOrder`;
const acts = `${bases.urlMicroServicesOpenapi}actosComerciales/v1/`;

const bonus = (action: string, value: string) => ({
  type: 'BONO MOVIL',
  orderItem: [{ action, product: { id: '3011', name: 'Bono', productCharacteristic: [{ name: 'TELEFONO', value }] } }],
});

void test('a post changes its line, and shows among the orders of that line’s account', async () => {
  const { state, send, signIn } = open();
  await signIn('12345678Z');
  const { extras } = state.findCustomer('12345678Z')!.lines.find(({ number }) => number === '600100102')!;
  assert.ok(!extras.some(({ offering }) => offering === 'C_3011'));

  assert.equal((await send('POST', orders, bonus('ALTA', '600100102'))).body.error.code, 0);
  const [newest] = (await send('GET', `${orders}?productOrderState=InProgress&billingAccountId=70010002`)).body
    .productOrder;
  assert.deepEqual(
    [newest.state, newest.orderItem[0].product.productRelationship[0].product.name],
    ['FINALIZADO', 'Bono 10 GB Siempre Conectado'],
  );
  const hasBonus = () => JSON.stringify(state.findCustomer('12345678Z')!.lines[1]!.extras).includes('C_3011');
  assert.ok(hasBonus());
  await send('POST', orders, bonus('BAJA', '600100102'));
  assert.ok(!hasBonus());
});

void test('a debt, a busy line and a stranger’s line are refused, and nothing is placed', async () => {
  for (const [document, number, code] of [
    ['33333333P', '600800801', 515],
    ['01234567L', '600200205', 518],
    ['01234567L', '600100101', 404],
  ] as const) {
    const { state, send, signIn } = open();
    await signIn(document);
    const before = ordersOf(state.findCustomer(document)!).length;
    assert.equal((await send('POST', orders, bonus('ALTA', number))).body.error.code, code);
    assert.equal(ordersOf(state.findCustomer(document)!).length, before);
  }
});

void test('an act places one order, when it first arrives as open; a patch places its own', async () => {
  const { state, send, signIn } = open();
  await signIn('12345678Z');
  const book = ordersOf(state.findCustomer('12345678Z')!);
  const before = book.length;
  const attributes = [{ name: 'Número movil Asociado', value: '600100101' }];
  const item = { action: 'New', product: { name: 'Novedad' }, productOffering: { attributes } };
  const act = (status: string) => ({ status, ac_product_order: { cartItem: [{ cartItem: [item] }] } });

  const { id } = (await send('POST', `${acts}createCommercialAct`, act('Validated'))).body.commercialAct;
  await send('PUT', `${acts}updateCommercialAct/${id}`, act('Pending Documentation'));
  assert.equal(book.length, before);
  await send('PUT', `${acts}updateCommercialAct/${id}`, act('Open'));
  await send('PUT', `${acts}updateCommercialAct/${id}`, act('Open'));
  await send('PATCH', `${bases.urlMicroServicesOpenapi}gestionPedidos/v1/productOrder/910100100`, {
    productOfferingQualification: [{ id: '1', name: 'Plataforma' }],
  });
  assert.deepEqual(
    book.slice(0, -before).map(({ name, number }) => `${name} ${number}`),
    ['Plataforma 910100100', 'Novedad 600100101'],
  );
});
