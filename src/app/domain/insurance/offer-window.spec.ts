import dayjs from 'dayjs';
import { describe, expect, it } from 'vitest';
import { ProductOrderModel } from '../orders/product-order/product-order.model';
import { InsuranceOfferCmsModel } from './insurance-offer.cms-model';
import { offerTextOf } from './offer-window';

const texts = {
  remainingDaysFromMicro: 'dias',
  mobileInsuranceHtml1: 'Te quedan',
  mobileInsuranceHtml2: 'más',
  mobileInsuranceHtml3: 'Tienes ',
  literalLimite: 'meses',
};

describe('the offer of an insurance', () => {
  it.each([
    ['120', 10, 'Tienes <b>meses</b>'],
    ['90', undefined, 'Te quedan <b>90 días</b> más'],
    ['45', 10, 'Te quedan <b>10 días</b> más'],
    ['45', 1, 'Te queda <b>1 día</b> más'],
    ['45', 0, 'Te quedan <b>45 días</b> más'],
    ['45', -3, ''],
    ['0', 10, ''],
    ['', 10, ''],
    ['<i>', 10, 'Te quedan <b>&lt;i&gt; días</b> más'],
  ])('with "%s" days, and a campaign that ends in %s', (days, toEnd, expected) => {
    const insuranceEndDate = toEnd === undefined ? '' : dayjs().add(toEnd, 'day').format('DD/MM/YYYY');
    const cms = new InsuranceOfferCmsModel().deserializeCmsData({ ...texts, insuranceEndDate });
    const orderItem = [{ id: '10', product: { productCharacteristic: [{ name: 'dias', value: days }] } }];
    expect(offerTextOf(new ProductOrderModel({ orderItem }), cms)).toBe(expected);
  });
});
