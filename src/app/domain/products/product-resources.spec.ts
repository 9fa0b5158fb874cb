/*
 * Runs the providers of product data against Angular's fake HTTP backend and checks the addresses
 * they ask for, which answers they keep, and what they read or reject. A test starts a call, which
 * leaves its request in the `HttpTestingController`; `answer` then settles the open requests, and
 * only after that can the call be awaited. `answered` wraps these steps for one result, and
 * `isSent` uses them to tell a new request from a kept answer. Providers are shared within a test,
 * so the order of calls inside it matters.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { DeviceCatalogProvider } from './devices/device-catalog.provider';
import { ProductInventoryMngProvider } from './inventory/product-inventory-mng.provider';
import { ProductInventoryProvider } from './inventory/product-inventory.provider';
import {
  ProductOfferingProductType,
  ProductOfferingProvider,
  TvServiceCode,
} from './offerings/product-offering.provider';
import { ProductOfferingRatesGetDataProvider, RatesQuery } from './rates/product-offering-rates.provider';
import { ProductSpecificationProvider } from './specification-view/product-specification.provider';

const { CANALES_TV } = ProductOfferingProductType;
const { SERVICE_BTV, SERVICE_QTV } = TvServiceCode;
const crmIds = { idCrmRate: '1', idCrmPackage: '2', idCrmPromotion: '3' };
/**
 * Brand and model hold characters that need escaping: the address expected below has `A%26B` and
 * `X5%201%2F2`.
 */
const device = { clusterId: '9', sapId: 'S', brand: 'A&B', model: 'X5 1/2', gama: 'alta' };
const ratesQuery: RatesQuery = {
  msisdn: '600',
  category: 'lineaPack',
  commercialAction: 'cambioTarifa',
  individualPublicId: '1-Z',
  landlineNumber: '',
};

/**
 * Functions and not constants, since the module must be configured by `beforeEach` before anything
 * is injected, and `TestBed` makes new providers for each test.
 */
const offerings = () => TestBed.inject(ProductOfferingProvider);
const specifications = () => TestBed.inject(ProductSpecificationProvider);
const rates = () => TestBed.inject(ProductOfferingRatesGetDataProvider);
const inventory = () => TestBed.inject(ProductInventoryProvider);
const devices = () => TestBed.inject(DeviceCatalogProvider);

const nothing = { productRates: [], product: [], productOffering: [], productSpecification: [{ id: '1' }] };

/** Answers what is open, and tells what was asked. */
function answer(body: object = nothing, status = 200): string[] {
  // `match` also takes the requests out of the controller, so the next `answer` sees only later
  // ones.
  const requests = TestBed.inject(HttpTestingController).match(() => true);
  // Flushing a cancelled request throws, and the price list test leaves one behind.
  const open = requests.filter(({ cancelled }) => !cancelled);
  for (const request of open) request.flush(body, { status, statusText: 'status' });
  return open.map(({ request }) => request.url);
}

function answered<T>(call: Promise<T>, body?: object, status?: number): Promise<T> {
  // The request went out while the argument was evaluated. Awaiting the call before this line
  // would wait for ever.
  answer(body, status);
  return call;
}

async function isSent(call: Promise<unknown>): Promise<boolean> {
  const { length } = answer();
  await call;
  return length > 0;
}

describe('the resources about products', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] }));

  // The rows fix small differences. An empty `channelAccountCode` is sent as such, but the first
  // insurance row, which gives none, ends without it. One discount date brings both along, the
  // other empty. Rates keep the hyphen of `1-Z`, while the inventory asks for `1Z`, and an empty
  // `landlineNumber` isn't sent.
  it.each<[string, () => Promise<unknown>]>([
    [
      'productSpecificationv2View/WZQ?productType=sva&idCRMTarifa=1&idCRMPaquete=2&idCRMPromocion=3&tvType=BTV',
      () => specifications().getData('1', '2', '3', SERVICE_BTV),
    ],
    [
      'productOffering/WZQ?queryType=canalesTv&msisdn=910&type=BTV&channelAccountCode=',
      () => offerings().getDataRequestTv(CANALES_TV, '910', { type: SERVICE_BTV }),
    ],
    [
      'idCRMPaquete=2&idCRMPromocion=3&tvType=QTV&channelAccountCode=C&tvOperationType=0',
      () => offerings().getDataRequest(crmIds, SERVICE_QTV, 'C'),
    ],
    [
      'productId=9&isExistingCustomer=true&sapId=S&modelId=X5%201%2F2&marca=A%26B&gama=alta',
      () => offerings().getDataRequestOfferingMobileInsurance('600', device),
    ],
    [
      'gama=alta&channelAccountCode=&fechaInicioDescuentoSeguro=&fechaFinDescuentoSeguro=01022031',
      () =>
        offerings().getDataRequestOfferingMobileInsurance('600', device, '', { dateEndDiscountInsurance: '01022031' }),
    ],
    [
      'WZQ?individualPublicId=1-Z&category=lineaPack&commercialAction=cambioTarifa&msisdn=600',
      () => rates().getData(ratesQuery),
    ],
    ['services/1Z?msisdn=910&operation=infoPackContratado', () => inventory().getDataMultiLine('1-Z', '910')],
  ])('asks for …%s', async (end, ask) => {
    const call = ask();
    // Only the tail is compared, which leaves the base address open. The array of one also demands
    // a single request.
    expect(answer().map((url) => url.slice(-end.length))).toEqual([end]);
    await call;
  });

  // The argument is whatever makes two questions differ, such as a channel code. For the rates it
  // is the name of the field that gets `7`, hence the field names used below.
  it.each<[string, (variant: string) => Promise<unknown>, () => void]>([
    [
      'specifications',
      (kind) => specifications().getData('1', '2', '3', kind),
      () => specifications().clean('1', '2', '3'),
    ],
    [
      'channels',
      (code) => offerings().getDataRequestTv(CANALES_TV, '910', {}, code),
      () => offerings().cleanGetDataProvider(CANALES_TV, '910'),
    ],
    ['rates', (name) => rates().getData({ ...ratesQuery, [name]: '7' }), () => rates().clean('', '600', 'lineaPack')],
    ['devices', (channel) => devices().getData(channel, 'alta', '9'), () => devices().clean('9')],
  ])('keeps the %s of different questions apart, and drops them together', async (_name, ask, clean) => {
    const sent = async () => [await isSent(ask('idCRMTarifa')), await isSent(ask('idCRMPaquete'))];
    // Were the variant not part of the question, the first answer would serve for both: `[true,
    // false]`.
    expect(await sent()).toEqual([true, true]);
    expect(await sent()).toEqual([false, false]);
    clean();
    // One `clean`, which isn't told the variant, must drop both answers.
    expect(await sent()).toEqual([true, true]);
  });

  it('rejects offerings with the error that they report, and does not keep them', async () => {
    const ask = () => offerings().getDataRequest(crmIds, SERVICE_BTV);
    await expect(answered(ask(), { error: { code: 5 } })).rejects.toMatchObject({ error: { code: 5 } });
    expect(await isSent(ask())).toBe(true);
  });

  it('asks for the price list again after an error and after a cancelled request, and then no more', async () => {
    // Unlike `getDataRequest`, this one rejects with nothing: the error isn't handed on.
    await expect(answered(offerings().getData(), { error: { code: 5 } })).rejects.toBeUndefined();
    void offerings().getData();
    // Cancelling runs the provider's `onCancel`, which cleans the list. Without that the next
    // `getData` would wait for the cancelled request.
    TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions();
    const offering = {
      productSpecification: { id: 'C_1' },
      productOfferingPrice: [{ price: [{ taxIncludedAmount: 5 }] }],
    };
    await answered(offerings().getData(), { productOffering: [offering] });
    expect(offerings().getPriceById('C_1')).toBe(5);
    // The request has `useCache: false`, so it is the loaded list that spares a second one.
    expect(await isSent(offerings().getData())).toBe(false);
  });

  it.each<[string, () => Promise<unknown>]>([
    ['rates', () => rates().getData(ratesQuery)],
    ['pack', () => inventory().getDataMultiLine('1Z', '910')],
    ['offerings', () => offerings().getDataRequest(crmIds, SERVICE_BTV)],
  ])('takes empty %s for an answer, and keeps it', async (_name, ask) => {
    await answered(ask(), {});
    expect(await isSent(ask())).toBe(false);
  });

  it('takes a refusal without an error part for no empty answer', async () => {
    // Comes with status 200 and, like the `{}` above, without a list or an `error`. Its `code` and
    // `message` are all that sets it apart from an empty answer.
    const refusal = { code: 500, message: 'Fuera de servicio' };
    await expect(answered(rates().getData(ratesQuery), refusal)).rejects.toBeDefined();
    await expect(answered(inventory().getDataMultiLine('1Z', '910'), refusal)).rejects.toBeDefined();
  });

  it.each([200, 409])('rejects rates with the reason that came with status %i', async (status) => {
    const error = { code: 117, description: 'Línea suspendida' };
    // The reason's fields are on the rejection itself, where offerings have them under `error`.
    await expect(answered(rates().getData(ratesQuery), { error }, status)).rejects.toMatchObject(error);
  });

  it('finds a rate by the role of a line and by the name of an id', async () => {
    const rate = (id: string, wzqTypeProduct: string, ...names: string[]) => ({
      productSpecificationRates: [
        { id, wzqTypeProduct, productSpecCharacteristic: names.map((name) => ({ name, wzqId: 'X' })) },
      ],
    });
    const { productRates } = await answered(rates().getData(ratesQuery), {
      productRates: [rate('a', 'movilLineaPack', 'idTarifa', 'idPaquete'), rate('b', 'movilRestoLineas', 'idPaquete')],
    });
    const [first, second] = productRates.getAllProductOfferingRateModel();
    expect(productRates.getProductSpecificationRatesByValidId('X')).toBe(first);
    // Rate `a` has `idPaquete` with `X` too, but second. Only its first characteristic with that
    // id counts, which is `idTarifa`, so the search moves on to `b`.
    expect(productRates.getProductSpecificationRatesByValidIdAndName('X', 'idPaquete')).toBe(second);
    expect(productRates.getProductSpecificationRatesByWzqTypeProduct('movilRestoLineas')).toMatchObject([{ id: 'b' }]);
  });

  it('reads the state of a television, and asks anew once it is dropped', async () => {
    const canContract = (value: string) => [{ name: 'puedeContratar', value }];
    const { product } = await answered(inventory().getData('1Z', '910'), {
      product: [
        { wzqProductType: 'ServicioQTV', productCharacteristic: canContract('true') },
        { wzqProductType: 'ServicioBTV', productCharacteristic: canContract('TRUE') },
        { wzqProductType: 'Canal', id: '1', status: 'PendienteAlta' },
        { wzqProductType: 'Canal', id: '2', status: 'Baja' },
        { wzqProductType: 'Descuento', id: 'D', productRelationship: [{ type: 'relatedTo', product: { id: '1' } }] },
      ],
    });
    expect([...product.productsServicesTV.keys()]).toEqual(['1922', '3272']);
    // Only the lower-case `true` counts; `TRUE` is taken for a no.
    expect(['ServicioQTV', 'ServicioBTV'].map((type) => product.canContractTvService(type))).toEqual([true, false]);
    expect(product.getTvChannels()).toMatchObject([{ id: '1' }]);
    expect(['1', '2'].map((id) => product.getDiscountChannel(id)?.id)).toEqual(['D', undefined]);
    // The answer was asked for with `1Z`, and `1-Z` must drop it too. Were it still kept, the call
    // below would resolve instead of rejecting.
    inventory().clean('1-Z', '910');
    await expect(answered(inventory().getData('1Z', '910'), { error: { code: 3 } })).rejects.toBeDefined();
  });

  it('finds the access of an active installation, and fails on what is no list', async () => {
    const provision = TestBed.inject(ProductInventoryMngProvider);
    await expect(answered(provision.getData('910', '7'), { code: 500 })).rejects.toBeDefined();
    // The same question again, so the failure above wasn't kept. The `ACTIVO` record, which has no
    // product, is missing from the result, and `VOZ` is sifted out by its type.
    const records = await answered(provision.getData('910', '7'), [
      { status: 'ACTIVO' },
      { status: 'Activo', product: [{ '@type': 'VOZ' }, { '@type': 'ADSL', name: 'Fibra' }] },
    ]);
    const accesses = records.getAllActiveProductsInventories().map((record) => record.getProductsByType('ADSL'));
    expect(accesses).toMatchObject([[{ name: 'Fibra' }]]);
  });

  it('reads a device whose specification comes without its list', async () => {
    const screen = { name: 'Pantalla', wzqCharCategory: 'MainCharacteristics', characteristicValue: [{ value: '6' }] };
    // `deviceSpecification` is a lone record here and is still read as a list, so `[0]` finds it.
    // Capitals don't matter in the search: `pantalla` finds `Pantalla`.
    const found = await answered(devices().getData('app', 'alta', '9'), [
      { deviceSpecification: { characteristic: [screen] } },
    ]);
    const characteristics = found?.getRootDevicesCatalog()?.deviceSpecification[0].characteristic;
    expect(characteristics?.findCharacteristicValueByNameFilterMain('pantalla')?.value).toBe('6');
  });
});
