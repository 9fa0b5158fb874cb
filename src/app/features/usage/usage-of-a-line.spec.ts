import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CvBillingPeriodModel } from '@app/customer/customer-view/billing-period';
import { CacheProvider } from '@app/shell/http/cache.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { renderBlock } from '@testing/render-block';
import { BillingPeriodsProvider } from './billing-periods.provider';
import { ConsumptionsCountersComponent } from './consumptions-counters/consumptions-counters.component';
import { ExtraAmountDashboardComponent } from './extra-amount-dashboard/extra-amount-dashboard.component';
import { ExtraAmountComponent } from './extra-amount/extra-amount.component';
import { MobileLineConsumptionsComponent } from './mobile-landline-consumptions/mobile-landline-consumptions.component';

const module = { link: 'true', ModulosArray: [{}, { id: 'datos', literal: 'Usados de' }] };
const periods = { getBillingPeriods: async () => ({ current: new CvBillingPeriodModel() }) };
const providers = [{ provide: BillingPeriodsProvider, useValue: periods }];

describe('the figures of usage', () => {
  it.each<[string, Type<unknown>, RegExp]>([
    ['the counters', ConsumptionsCountersComponent, /^$/],
    ['the row of extra spending', ExtraAmountDashboardComponent, /^$/],
    ['the extra spending', ExtraAmountComponent, /^Elige una línea[^\d]+$/],
    ['the details', MobileLineConsumptionsComponent, /^$/],
  ])('are nobody’s while no line is active: %s', async (_name, block, expected) => {
    const line = { phoneNumber: '', profile: CmsProfile.DEFAULT };
    const { server, text, page } = await renderBlock(block, { module, providers, line });
    page.enter();
    await new Promise((resolve) => setTimeout(resolve));
    server.verify();
    expect(text()).toMatch(expected);
  });

  const balance = { unit: 'MegaBytes', usedValue: 7168, maxValue: 20480 };
  const buckets = [{ name: 'T', usageType: 'datos', wzqBucketType: 'TARIFA', bucketBalances: [balance] }];

  it.each<[string, Type<unknown>, object, string]>([
    [
      'the counters',
      ConsumptionsCountersComponent,
      { usageReports: [{ publicKey: { id: '600111222' }, buckets }] },
      '20 GB',
    ],
    ['the row of extra spending', ExtraAmountDashboardComponent, { voice: [{ cost: 6.85 }] }, '6,85'],
  ])('don’t stand as current when they can’t be renewed: %s', async (_name, block, usage, figure) => {
    const link = {
      Enlaces: [{ cid: '7', Titulo: 'Gasto extra', url: '/extra.json' }],
      idCmsLinkDetailedUsagePage: '7',
    };
    const { answer, text, page } = await renderBlock(block, { module: { ...module, ...link }, providers });
    await answer(usage);
    expect(text()).toContain(figure);
    TestBed.inject(CacheProvider).clean();
    page.enter();
    await answer(500);
    expect(text()).not.toContain(figure);
  });
});
