import { TestBed } from '@angular/core/testing';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { SampleLine } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ProductOrderModel } from '../../orders/product-order/product-order.model';
import { ModuleBoxInfoComponent } from './module-box-info.component';

const order = new ProductOrderModel({ id: '3500' });
const inputs = {
  htmlBody: 'Te quedan <b>12 días</b>',
  literalCuota: 'Desde 4 €/mes',
  literalButton: 'Asegurar',
  deviceName: 'Nubia 8',
  cmsLink: new CmsLinkModel().deserializeCmsData({ url: '/seguro.json' }),
  productOrderModel: order,
};
const device = (id: string, values: Record<string, string>) =>
  new CvProductModel({ id, productCharacteristic: Object.entries(values).map(([name, value]) => ({ name, value })) });
const devices = [
  device('by IMEI', { MARCA_MODELO_COLOR_EQUIPO: 'Nubia 8', IMEI: '3500' }),
  device('by serial number', { MARCA_MODELO_COLOR_EQUIPO: 'Nubia 8', NUM_SERIE_EQUIPO: '3500' }),
  device('its twin', { MARCA_MODELO_COLOR_EQUIPO: 'Nubia 8', IMEI: '3501' }),
  device('another model', { MARCA_MODELO_COLOR_EQUIPO: 'Nubia 9', IMEI: '3500' }),
];

describe('ModuleBoxInfoComponent', () => {
  it.each<[SampleLine, string]>([
    [{ kind: 'mobile', number: '600111222' }, 'by IMEI'],
    [{ kind: 'landline', number: '910111222' }, 'by serial number'],
  ])('hands the device of %o on to the contracting page', async (line, found) => {
    const { text, tap } = await renderBlock(ModuleBoxInfoComponent, { inputs, customer: { lines: [line] } });
    const { othersMap } = TestBed.inject(SessionDataProvider).customerView.model.customer.product;
    for (const product of devices) othersMap.set(product.id, product);
    expect(text()).toBe('Te quedan 12 días Desde 4 €/mes Asegurar Nubia 8');

    await tap('Asegurar');
    const navigation = TestBed.inject(NavigationProvider);
    const given = ['mobileInsurance', 'id', 'cvProduct'].map((key) => navigation.readSharedNavParams(key, true));
    expect(given).toEqual([order, 'Nubia 8', expect.objectContaining({ id: found })]);
  });

  it('leads nowhere without a link', async () => {
    const { tap, page } = await renderBlock(ModuleBoxInfoComponent, {
      inputs: { ...inputs, cmsLink: new CmsLinkModel() },
    });
    await tap('Asegurar');
    expect(page.followLink).not.toHaveBeenCalled();
  });
});
