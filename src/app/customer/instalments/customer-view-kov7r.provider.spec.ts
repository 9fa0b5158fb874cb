import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomerViewKov7rProvider } from './customer-view-kov7r.provider';
import { Kov7rCustomerViewRootModel } from './kov7r-customer-view.model';

const LINE = '600000001';

function sale(
  values: Record<string, string>,
  productPrice: object[] = [monthly(15)],
  wzqProductType = 'Venta a plazos',
) {
  const characteristics = Object.entries({ LINEA: LINE, ...values });
  return {
    wzqProductType,
    productPrice,
    productCharacteristic: characteristics.map(([name, value]) => ({ name, value })),
  };
}
function monthly(taxIncludedAmount: unknown) {
  return { price: {}, prodPriceAlteration: { price: { taxIncludedAmount } } };
}
const fees = { 'Cantidad de cuotas a plazo': '24', 'Número cuotas pendientes': '20' };

function setUp(...products: object[]) {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const view = new Kov7rCustomerViewRootModel({ customer: { product: products } });
  return { provider: TestBed.inject(CustomerViewKov7rProvider), view };
}

describe('CustomerViewKov7rProvider', () => {
  const cases: [what: string, product: object, paid: number, total: number, paidAmount: number, left: number][] = [
    ['complete data', sale(fees), 4, 360, 60, 300],
    ['an amount as text', sale(fees, [monthly('7.5')]), 4, 180, 30, 150],
    ['a comma before the cents', sale(fees, [monthly('12,50')]), 4, 300, 50, 250],
    ['no pending fees', sale({ 'Cantidad de cuotas a plazo': '24' }), NaN, 360, NaN, NaN],
    ['no number of fees', sale({ 'Número cuotas pendientes': '20' }), NaN, NaN, NaN, 300],
    ['an empty number of fees', sale({ ...fees, 'Cantidad de cuotas a plazo': '' }), NaN, NaN, NaN, 300],
    ['no monthly price', sale(fees, [monthly(15), { price: {} }]), 4, NaN, NaN, NaN],
    ['no prices', sale(fees, []), 4, NaN, NaN, 0],
  ];
  it.each(cases)('works out the instalments with %s', (_what, json, paid, total, paidAmount, left) => {
    const { provider, view } = setUp(json);
    const product = provider.getDeviceSelected(view, 0, LINE)!;
    expect(provider.getNumFeesToPayMicroResultNumber(product)).toBe(paid);
    expect(provider.getTotalAmountCharacteristicNumber(product)).toBe(total);
    expect(provider.getAmountToPayMicroResultNumber(product)).toBe(paidAmount);
    expect(provider.getPendingAmountAllVapToPayResultNumber(view, LINE)).toBe(left);
  });

  it('takes the sales of the line, and the initial payment only where there is one', () => {
    const initial = { description: 'Importe Pago inicial', price: { taxIncludedAmount: 49 } };
    const { provider, view } = setUp(
      sale(fees, [], 'LineaMóvil'),
      sale(fees, [initial]),
      sale({ LINEA: '6' }),
      sale(fees),
    );
    const [first, second] = provider.getProductByActiveNumber(view, LINE);
    expect([provider.getPriceByProduct(first), provider.getPriceByProduct(second)]).toEqual([49, undefined]);
    expect(provider.getDeviceSelected(view, 2, LINE)).toBeUndefined();
    expect(provider.getPendingAmountAllVapToPayResultNumber(view, 'another')).toBe(0);
  });

  it('asks again where the answer that was kept tells of lines alone', async () => {
    const { provider } = setUp();
    const server = TestBed.inject(HttpTestingController);
    const answer = (...product: object[]) =>
      server.expectOne(({ url }) => url.includes(LINE)).flush({ customer: { product }, error: { code: 5 } });
    const lines = provider.getData(LINE, ({ customer }) => customer.products.getAllProducts());
    answer({ id: 'LineaMóvil' });
    await lines;
    const sales = provider.getData(LINE);
    await new Promise((resolve) => setTimeout(resolve));
    answer(sale(fees));
    expect(provider.getProductByActiveNumber(await sales, LINE)).toHaveLength(1);
  });
});
