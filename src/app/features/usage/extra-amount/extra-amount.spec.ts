import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CvBillingPeriodModel } from '@app/customer/customer-view/billing-period';
import { CmsProfile } from '@app/shell/session/line-profile';
import { renderBlock } from '@testing/render-block';
import { BillingPeriodsProvider } from '../billing-periods.provider';
import { ExtraAmountDashboardComponent } from '../extra-amount-dashboard/extra-amount-dashboard.component';
import { ExtraAmountComponent } from './extra-amount.component';

const module = {
  link: 'true',
  idCmsLinkDetailedUsagePage: '7',
  Enlaces: [{ cid: '7', Titulo: 'Gasto extra', url: '/extraAmount.json' }],
  literalTotal: 'Total',
  currencyCode: 'EUR',
  literalMicroError: 'No hemos podido cargar tu gasto',
};

const current = new CvBillingPeriodModel();

async function expectText<T>(block: Type<T>, answer: object, expected: string, profile = CmsProfile.MOBILE) {
  const { text, answer: reply } = await renderBlock(block, {
    module,
    line: { phoneNumber: '600111222', profile },
    customer: profile === CmsProfile.TV ? { lines: [{ kind: 'tv', number: '910111222' }] } : undefined,
    providers: [{ provide: BillingPeriodsProvider, useValue: { getBillingPeriods: async () => ({ current }) } }],
  });
  await reply(answer);
  expect(text()).toContain(expected);
  return text();
}

describe('extra spending on the dashboard and in detail', () => {
  const spent = {
    voice: [{ cost: 1234 }, { cost: 0.335 }],
    data: [{ cost: 0.67, type: 'BONO 100' }],
    sms: [{ cost: 0 }],
  };

  it('is the same sum in the row and in the details', async () => {
    await expectText(ExtraAmountDashboardComponent, spent, 'Gasto extra: 1.235,01 €');
    TestBed.resetTestingModule();
    await expectText(ExtraAmountComponent, spent, '1.235,01 €');
  });

  it.each<[string, object, string, CmsProfile?]>([
    ['a line without usage spent nothing', { error: { code: 1003 } }, 'Gasto extra: 0,00 €'],
    ['on TV refunds count', { data: [{ cost: 5 }, { cost: -2 }] }, 'Gasto extra: 3,00 €', CmsProfile.TV],
  ])('%s', async (_what, answer, expected, profile) => {
    await expectText(ExtraAmountDashboardComponent, answer, expected, profile);
  });

  it('has no sum in the row of a landline', async () => {
    expect(await expectText(ExtraAmountDashboardComponent, spent, 'Gasto extra', CmsProfile.LANDLINE)).toBe(
      'Gasto extra',
    );
  });

  it('is no zero when the backend fails inside an answer', async () => {
    const failed = { error: { code: 1001 } };
    expect(await expectText(ExtraAmountComponent, failed, 'No hemos podido cargar tu gasto')).not.toContain('0,00');
  });

  it('has no row while the backend tells only a part', async () => {
    expect(await expectText(ExtraAmountDashboardComponent, { ...spent, error: { code: 1001 } }, '')).toBe('');
  });
});
