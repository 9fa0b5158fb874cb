import { describe, expect, it } from 'vitest';
import { customerViewJson } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { MyDeviceInstallmentComponent } from './my-device-installment.component';

const pairs = (values: Record<string, string>) => Object.entries(values).map(([name, value]) => ({ name, value }));
const wzqProductType = 'Venta a plazos';

const sale = (id: string) => ({
  id,
  wzqProductType,
  productCharacteristic: pairs({ 'Terminal asociado': id, MSISDN: '600000001', 'Número cuotas pendientes': '4' }),
  productPrice: [{}],
});
const order = (id: string, dias: string) => ({
  id,
  orderItem: [{ id: '10', product: { productCharacteristic: pairs({ dias }) } }],
});

describe('the devices of a line', () => {
  it('each have the offer of their own order, whatever the others have', async () => {
    const lines = [{ kind: 'mobile' as const, number: '600000001' }];
    const product = [
      ...customerViewJson({ lines })['customer'].product,
      { id: 'S_uno', wzqProductType, productCharacteristic: pairs({ IMEI: '1', NUM_SERIE_EQUIPO: 'AB' }) },
      { id: 'S_dos', wzqProductType, productCharacteristic: pairs({ IMEI: '2' }) },
      { id: 'S_tres', wzqProductType, productCharacteristic: pairs({ IMEI: '3' }) },
    ];
    const { answer, element } = await renderBlock(MyDeviceInstallmentComponent, {
      module: { showMobileInsurance: 'true', remainingDaysFromMicro: 'dias' },
      customer: { lines, customer: { product } },
    });
    await answer({
      customer: { product: ['uno', 'dos', 'tres', 'cuatro'].map(sale) },
      productOrder: [order('3', '30'), order('2', '0'), order('ab', '10')],
    });
    const offers = [...element.querySelectorAll('section')].map((card) => card.querySelector('device-offer b'));
    expect(offers.map((offer) => offer?.textContent)).toEqual(['10 días', undefined, '30 días', undefined]);
  });
});
