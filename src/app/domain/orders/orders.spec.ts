/*
 * Checks the bodies, reads and changes of the ordering providers against Angular's fake HTTP
 * backend. A test that needs a request starts the call without awaiting it, takes the request from
 * `server`, answers it and then awaits the outcome; awaiting first would hang. `open` takes what
 * has been sent so far, whereas `next` waits for a request that comes after some asynchronous
 * steps. The reads also rely on answers being kept between calls, so a missing request can be the
 * very thing that is tested.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { isUnanswered } from '@app/shell/http/refusal';
import { useCustomerView } from '@testing/customer-view';
import { createCartItem } from './commercial-act/cart.model';
import { CommercialActEnvelope, CrmUserId } from './commercial-act/commercial-act-envelope';
import { CommercialActProvider } from './commercial-act/commercial-act.provider';
import { DeliveryQuery, GeographicSiteProvider } from './delivery-sites/geographic-site.provider';
import { ProductOrderingMngProvider } from './order-management/product-ordering-mng.provider';
import {
  getDataTransferMaxAmountAvailableForSharing,
  getIncompatiblePlanPhoneNumbers,
} from './product-order/data-sharing-status';
import { OrderAddress, addressOrderRequest } from './product-order/order-modifications';
import { ProductOrderCategory, createPostRequest } from './product-order/order-requests';
import { ProductOrderStateQuery } from './product-order/product-order-get.data-provider';
import { ProductOrderResponseModel } from './product-order/product-order.model';
import { ProductOrderProvider, ProductOrderSimType } from './product-order/product-order.provider';
import { keptEvenIfEmpty, writeBody } from './write-body';

let server: HttpTestingController;
let orders: ProductOrderProvider;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  server = TestBed.inject(HttpTestingController);
  orders = TestBed.inject(ProductOrderProvider);
});

/** Answers what is open, so that no time-out outlives its test, and tells what was asked. */
function answerAll(body: object = {}): string[] {
  // The addresses come in the order of sending, and their number tells how many calls really
  // reached the server.
  return open().map((request) => {
    request.flush(body);
    return request.request.url;
  });
}

/**
 * `match` also takes what it returns off the list of open requests, so a second call gives only
 * newer ones.
 */
const open = () => server.match(() => true);
/**
 * `expectOne` throws while nothing is open, and `waitFor` tries again until a request has come.
 * Two open at once make it throw as well, so this also proves that a request went out alone.
 */
const next = () => vi.waitFor(() => server.expectOne(() => true));
/**
 * Makes a value of a rejection, so that `Promise.all` waits for both outcomes instead of stopping
 * at the first failure.
 */
const outcomeOf = (work: Promise<unknown>) => work.catch((failure: unknown) => ({ failure }));

describe('bodies', () => {
  it('leave out what is empty, but keep zeros, flags, list entries and texts that must be there', () => {
    const body = {
      a: '',
      b: { c: [], d: undefined },
      value: 0,
      isBundle: false,
      list: [{ e: '' }],
      id: keptEvenIfEmpty(''),
    };
    // `b` goes as a whole, since nothing is left in it. The list entry stays as `{}`, so that the
    // entries keep their number and positions, and `id` stays only because it was marked.
    expect(writeBody(body)).toEqual({ value: 0, isBundle: false, list: [{}], id: '' });
  });

  it('give up a product under both forms of its id, and in the name of the customer', () => {
    const ordering = { phoneNumbers: ['600'], action: 'BAJA', type: 'BONO', productId: 'C_30', documentId: '1-Z' };
    const relatedParty = [{ id: '1Z' }];
    const product = {
      id: '30',
      productCharacteristic: [{ name: 'TELEFONO', value: '600' }],
      productRelationship: [{ product: { id: 'C_30' } }],
      relatedParty,
    };
    // "C_30" is cut to "30" for the product and stays whole in its relationship. "1-Z" becomes
    // "1Z", which is the external id and, because the action is "BAJA", also the party of both the
    // order and the product.
    expect(writeBody(createPostRequest(ordering))).toEqual({
      externalId: '1Z',
      type: 'BONO',
      relatedParty,
      orderItem: [{ action: 'BAJA', type: 'BONO', product }],
    });
  });

  it.each([
    [{}, { floorNumber: 'SP' }],
    [
      { floor: '003', portal: 'O1' },
      { floorNumber: '003', apartmentNumber: 'O1, ' },
    ],
  ])('move an order to %o', (given, place) => {
    const reference = { orderId: '7', documentId: '1-Z', devicesIds: [], devicesProductIds: [] };
    // The fields that the cast leaves undefined, such as the street, drop out of the body.
    const address = { provinceId: '28', localityId: 'L', floor: '', portal: '', letter: '', ...given } as OrderAddress;
    // The document keeps its dash here, unlike in a post. An empty floor becomes "SP"; a portal
    // without a letter still gets the comma and the space that would part them.
    expect(writeBody(addressOrderRequest(reference, '910', address))).toEqual({
      id: '7',
      externalId: '1-Z',
      relatedParty: [{ id: '910', referredType: 'TELEFONO' }],
      orderItem: [
        { id: '1', product: { place: [{ country: 'España', stateOrProvince: '28', wzqIDsource: 'L', ...place }] } },
      ],
    });
  });

  it('order an insurance by its whole id and a nameless IMEI', () => {
    const category = ProductOrderCategory.CONTRATAR_SEGURO_MOVIL;
    // The id is not cut, as it would be for another category, and the empty name of the
    // characteristic is left out, so the IMEI goes as a bare value. Without action and type the
    // item holds nothing but its product.
    expect(writeBody(createPostRequest({ phoneNumbers: ['3567'], productId: 'SEG1', category })).orderItem).toEqual([
      { product: { id: 'SEG1', productCharacteristic: [{ value: '3567' }] } },
    ]);
  });
});

describe('reads', () => {
  const found = { productOrder: [{ id: '7' }] };
  // A 200 whose error part has this code.
  const coded = (code: number) => ({ error: { code } });

  // A number is answered as an HTTP status without a body, an object as a 200. One failed account
  // is only reported as unread if another one has orders; if the others have none, the whole read
  // rejects, because "no orders" could not be told for certain. Codes 303 and 0 without orders
  // both count as none.
  it.each([
    ['one account fails, the other has an order', [found, 404], ['7', 'unread 1']],
    ['both have none', [coded(303), coded(0)], []],
    ['one has none and the other fails', [coded(303), 404], 'failure'],
    ['one has none and the other reports a failure inside a 200', [coded(303), coded(1001)], 'failure'],
    ['there is no account', [], []],
  ])('of several accounts: %s', async (_, replies, expected) => {
    // The accounts are named after the positions of their replies, "0" and "1", so "unread 1" is
    // the second account.
    const result = orders.multipleGetData(Object.keys(replies), '1-Z').then(
      ({ orders, unreadAccounts }) => [...orders.map(({ id }) => id), ...unreadAccounts.map((id) => `unread ${id}`)],
      () => 'failure',
    );
    // Needs the requests to be sent at once and in the order of the accounts: `open` does not
    // wait, and a request sent later would get no answer.
    open().forEach((request, index) => {
      const reply = replies[index];
      if (typeof reply === 'number') request.flush(null, { status: reply, statusText: 'KO' });
      else request.flush(reply);
    });
    expect(await result).toEqual(expected);
  });

  it('tell SIMs and eSIMs apart, and give each order once', async () => {
    const sim = { product: { href: 'SIM' } };
    const idsOf = async (filter?: ProductOrderSimType) =>
      (await orders.multipleGetData(['A'], '1-Z', filter)).orders.map(({ id }) => id);
    const all = idsOf();
    const request = await next();
    // The customer goes without the dash of "1-Z".
    expect(request.request.url).toContain('billingAccountId=A&productOrderState=InProgress&customerId=1Z');
    request.flush({
      productOrder: [
        { id: 'sim', orderItem: [sim, sim] },
        { id: 'esim', orderItem: [{ id: 1, type: 'ESIM' }] },
        { id: 'bare' },
      ],
    });
    // Without a filter, the eSIM order is left out, but an order without items stays. The first
    // order has two matching items and is still given once.
    expect(await all).toEqual(['sim', 'bare']);
    // Nothing answers a request from here on, so these two calls can only end because the first
    // read was kept and is filtered anew.
    expect(await idsOf(ProductOrderSimType.SIM)).toEqual(['sim']);
    expect(await idsOf(ProductOrderSimType.ESIM)).toEqual(['esim']);
  });

  it('list the newest first, and those of one second as they came', () => {
    const dates = ['2030-01-09 10:00:00:500', '', '2030-01-10 09:00:00:000', '2030-01-09 10:00:00:900'];
    const { productOrder } = new ProductOrderResponseModel({
      productOrder: dates.map((orderDate, id) => ({ id, orderDate })),
    });
    // Positions 0 and 3 differ only in their milliseconds, which do not count, so 0 stays before 3
    // although 3 is later. The order without a date comes last. The numeric ids have become texts.
    expect(orders.getAllOrderInProgressOrderByDate(productOrder).map(({ id }) => id)).toEqual(['2', '0', '3', '1']);
  });

  it('group the devices of an order by their tracking number, without the line itself', () => {
    const orderItem = ['A', 'A', 'B', 'A'].map((wzqExternalId, index) => ({ id: index + 1, wzqExternalId }));
    const [order] = new ProductOrderResponseModel({ productOrder: [{ orderItem }] }).productOrder;
    // Items 1, 2 and 4 share "A". Item 1 is the line itself and is left out, and item 3 belongs to
    // "B", so 2 and 4 remain.
    const { id, pOrderItemModelGroup } = order.getAllProductOrderModelGroupedByExternalId('A');
    expect([id, ...pOrderItemModelGroup.map((device) => device.id)]).toEqual(['A', '2', '4']);
  });

  it('keep the insurances of each line and line type apart, and drop those of one line', async () => {
    const state = ProductOrderStateQuery.SEGURO_MOVIL_CONTRATABLE;
    // Gives the parameters of the reads that were really sent: one served from a kept answer is
    // missing from the list.
    const askAll = async () => {
      const answers = [
        orders.getData(state, ['600'], 'mobile'),
        orders.getData(state, ['600']),
        orders.getData(state, ['700']),
      ];
      const urls = answerAll();
      // The answers must have arrived before the next round asks, or there would be nothing kept
      // to serve it.
      await Promise.all(answers);
      return urls.map((url) => url.split('brand=brivona&')[1]);
    };
    // With a line type, neither account nor customer is asked for; without one, both are sent as
    // "null".
    expect(await askAll()).toEqual([
      'productOrderState=SEGURO_CONTRATABLE&currentPhones=600&type=mobile',
      'billingAccountId=null&productOrderState=SEGURO_CONTRATABLE&customerId=null&currentPhones=600',
      'billingAccountId=null&productOrderState=SEGURO_CONTRATABLE&customerId=null&currentPhones=700',
    ]);
    orders.clean(state, undefined, ['600']);
    // The two reads of 600 share the start of their key, which is made of account, state and lines
    // but not of the line type, so one `clean` drops both. The read of 700 is still kept and is
    // not sent again.
    expect(await askAll()).toHaveLength(2);
  });

  it('find the state of shared lines in the details', () => {
    const details = [
      { code: 4, infoURL: 'A' },
      { code: 5, infoURL: 'B' },
      { code: 0, infoURL: 'C', description: '2048' },
    ];
    const answer = new ProductOrderResponseModel({ error: { code: 0, details } });
    // The order follows the codes, 5 before 4, and not the details, so "B" comes before "A".
    expect(getIncompatiblePlanPhoneNumbers(answer)).toEqual(['B', 'A']);
    // 2048 / 1024 gives 2 for "C". The detail of "A" has code 4 and not 0, so none is found for it
    // and the amount is 0.
    expect(['C', 'A'].map((line) => getDataTransferMaxAmountAvailableForSharing(answer, line))).toEqual([2, 0]);
  });

  it('ask for delivery sites by what is shipped, and propose the office of the post code', async () => {
    // Only the shipment differs between the calls, so any difference in the parameters comes from
    // it.
    const ask = (shipment: DeliveryQuery['shipment']) =>
      TestBed.inject(GeographicSiteProvider).getData({
        customerId: '1',
        vapId: '2',
        city: 'X',
        postCode: '3',
        shipment,
      });
    const answers = [ask({ simReason: '2540' }), ask({ simReason: '2542' }), ask('device'), ask('decoder')];
    const requests = open();
    // The reason for a new SIM is passed on as the subtype. Device and decoder share operation and
    // subtype and differ in `typeService`; only the device adds `idUsuario`.
    expect(requests.map(({ request }) => request.url.split('customerId=1&')[1])).toEqual([
      'operation=REENVIO%20SIM&operationSubtype=2540&typeService=5',
      'operation=REENVIO%20SIM&operationSubtype=2542&typeService=5',
      'operation=ALTA&operationSubtype=1&typeService=0&idUsuario=89',
      'operation=ALTA&operationSubtype=1&typeService=3',
    ]);
    // The party without a name gives the `relatedPartyId`, and the id of the one named
    // "gastosEnvio" is read as the shipping cost.
    const relatedParty = [{ id: '9' }, { name: 'gastosEnvio', id: '2.5' }];
    // Only the first answer is looked at, but the others must be closed too, as an open request
    // would leave its time-out running.
    requests.slice(1).forEach((request) => request.flush([]));
    requests[0].flush([
      { id: 'far', description: 'ESTAFETA' },
      { id: 'near', description: 'ESTAFETA', address: { postcode: '3' }, relatedParty },
    ]);
    const sites = await answers[0];
    expect(sites.getOfficeByPostCode('3')).toMatchObject({ id: 'near', shippingCost: '2.5', relatedPartyId: '9' });
    // No office has post code 4, yet one is proposed: "far", the first of the list. The answer
    // names no messenger either, and `getMessenger` still returns an object, with an empty cost.
    expect([sites.getOfficeByPostCode('4').id, sites.getMessenger().shippingCost]).toEqual(['far', '']);
  });
});

describe('changes', () => {
  const wrap = () => {
    // Comes before the envelope is made, because the act carries the customer of the view: this
    // "1000" is the number 1000 in the body checked further down.
    useCustomerView({ customer: { id: '1000' } });
    const cartItem = [createCartItem({ id: '1-5', action: 'New', reliesOn: '1-4' })];
    const cart = [{ id: '1', wzqCartItemType: 'Cambio', wzqCartItemSubtype: 'TV', cartItem }];
    return TestBed.inject(CommercialActEnvelope).wrap({ phoneNumber: '910', userId: CrmUserId.TV, cart });
  };
  const patch = { type: 'updateOTT', channel: 'APP', offering: { id: '1', name: 'A' }, relatedParty: { id: '2' } };
  // Functions, since this table is built while the tests are being collected, before `beforeEach`
  // has set `orders`.
  const writes: [string, () => Promise<unknown>][] = [
    ['post', () => orders.postData({ phoneNumbers: ['600'], action: 'ALTA' })],
    ['put', () => orders.putData({ id: '7', orderItem: [] })],
    ['act', () => TestBed.inject(CommercialActProvider).postData(wrap())],
    ['patch', () => TestBed.inject(ProductOrderingMngProvider).patchData('910', patch)],
  ];

  it.each(writes)('a %s goes once at a time, and rejects when a 200 holds a refusal', async (_, write) => {
    // Both calls start before any answer, so the second finds the first under way and shares its
    // rejection.
    const results = Promise.all([outcomeOf(write()), outcomeOf(write())]);
    // One body serves all four kinds of write. The code comes as a text and is expected as the
    // number 518, which is among the codes of an order in progress.
    (await next()).flush({ commercialAct: { id: 1 }, error: { code: '518' } });
    const refused = { failure: { code: 518, isOrderInProgressError: true } };
    expect(await results).toMatchObject([refused, refused]);
    // Once the shared request has ended it is forgotten, so the same write goes out anew instead
    // of repeating the old rejection.
    const again = write();
    expect(answerAll({ commercialAct: { id: 1 } })).toHaveLength(1);
    await again;
  });

  // The flag says whether kept data must be dropped. A refusal changed nothing, so it may stay; a
  // request without an answer may have gone through, so it counts like an accepted one.
  it.each([
    ['accepted', true, { error: { code: 0 } }],
    ['refused', false, { error: { code: 501 } }],
    ['unanswered', true, undefined],
  ])('after a post that was %s, orders and customer are read again: %s', async (_, isStale, answer) => {
    const read = () => orders.multipleGetData(['A'], '1-Z');
    const first = read();
    (await next()).flush({});
    // Now the answer is kept: the same read sends a request later only if the post has dropped it.
    await first;
    const cleanCustomer = vi.spyOn(TestBed.inject(SessionDataProvider), 'cleanCustomerViewSessionData');
    // False for a success and for a refusal, true only for a rejection that counts as unanswered.
    const isLost = orders.postData({ phoneNumbers: ['600'] }).then(() => false, isUnanswered);
    const post = await next();
    if (answer) post.flush(answer);
    else post.error(new ProgressEvent('error'));
    expect(await isLost).toBe(!answer);
    // Its result does not matter, only whether it sends a request, which the next line counts and
    // closes.
    void read();
    expect([answerAll().length > 0, cleanCustomer.mock.calls.length > 0]).toEqual([isStale, isStale]);
  });

  it.each([null, {}, { commercialAct: null, error: null }, { commercialAct: '?' }])(
    'an answer with neither an act nor a refusal (%j) is a lost one',
    async (answer) => {
      // A call that resolves gives false, so only a rejection that counts as unanswered passes.
      const isLost = TestBed.inject(CommercialActProvider)
        .postData(wrap())
        .then(() => false, isUnanswered);
      (await next()).flush(answer);
      expect(await isLost).toBe(true);
    },
  );

  it('an act whose contract is read first is sealed with its hash, and stays unsent as open', async () => {
    // Not awaited yet: it takes two requests, each of which must be answered below.
    const pending = TestBed.inject(CommercialActProvider).prepareContract(wrap());
    const create = await next();
    expect(create.request.body).toMatchObject({
      status: 'Validated',
      public_id: '12345678Z',
      ac_customer_management: { id: 1000, individual: { characteristic: [{ name: 'idUsuario', value: '413516' }] } },
    });
    // The id of the cart item is also that of its offering, the quantity is 1 though none was
    // given, and `reliesOn` becomes a relationship.
    expect(create.request.body.ac_product_order.cartItem[0].cartItem).toEqual([
      {
        id: '1-5',
        action: 'New',
        quantity: 1,
        productOffering: { id: '1-5', isBundle: false },
        cartItemRelationship: [{ id: '1-4', type: 'reliesOn' }],
      },
    ]);
    create.flush({ commercialAct: { id: 73, hash: 'h1' } });
    // Can only come after the first answer, which supplies both the act's number in the path and
    // the hash.
    const update = await next();
    expect(update.request.url).toContain('updateCommercialAct/73?brand=');
    // The hash goes twice: on the act itself and among the characteristics of the customer
    // management.
    expect(update.request.body).toMatchObject({
      status: 'Pending Documentation',
      hash: 'h1',
      ac_customer_management: { characteristic: [{ name: 'hash', value: 'h1' }] },
    });
    update.flush({ commercialAct: { id: 73, hash: 'h2', crmProcessId: 'p' } });
    // The hash of the second answer replaces that of the first, and the id has become a text.
    // "Open" is the state of the returned act, while the last one sent was "Pending
    // Documentation".
    expect(await pending).toMatchObject({ id: '73', act: { status: 'Open', hash: 'h2', crmProcessId: 'p' } });
    // Fails if a request is still open, which proves that the opened act was not sent as a third
    // one.
    server.verify();
  });
});
