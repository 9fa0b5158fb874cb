import dayjs from 'dayjs';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { CvBillingPeriodModel } from '@app/customer/customer-view/billing-period';
import { ConsumptionType, DetailedUsageTypeSelection } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile } from '@app/shell/session/line-profile';
import { renderBlock } from '@testing/render-block';
import { BillingPeriodsProvider } from '../billing-periods.provider';
import { MobileLineConsumptionsComponent } from './mobile-landline-consumptions.component';

const module = {
  voiceLiteral: 'Llamadas',
  dataLiteral: 'Datos',
  smsLiteral: 'Mensajes',
  currentPeriod: 'Periodo actual',
  previousPeriod: 'Periodo anterior',
  usageLiteral: 'consumidos',
  usageSmsLiteral: 'enviados',
  sinConsumosLiteral: 'Sin consumo',
  literalMicroError: 'No hemos podido cargar tu consumo',
  spinnerLiteral: 'Cargando',
  currencyCode: 'EUR',
};

const periods = {
  current: new CvBillingPeriodModel(dayjs('2024-01-15'), dayjs('2024-02-14')),
  previous: new CvBillingPeriodModel(dayjs('2023-12-15'), dayjs('2024-01-14')),
};

const records = (count: number) =>
  Array.from({ length: count }, () => ({ usageDate: '2024-02-01T10:00:00', duration: 3600, cost: 0.5 }));

/** The page of a line whose usage the server tells by the first day asked for. */
async function show(profile: CmsProfile, usage: Record<string, object>, cameFor?: ConsumptionType) {
  const readSharedNavParams = () => cameFor && new DetailedUsageTypeSelection(cameFor);
  const block = await renderBlock(MobileLineConsumptionsComponent, {
    module,
    line: { phoneNumber: '600111222', profile },
    providers: [
      { provide: BillingPeriodsProvider, useValue: { getBillingPeriods: () => Promise.resolve(periods) } },
      { provide: NavigationProvider, useValue: { readSharedNavParams } },
    ],
  });
  const startOf = (url: string) => /startDate=([\d-]+)/.exec(url)![1];
  return {
    ...block,
    rows: () => block.element.querySelectorAll('consumption-item').length,
    expectText: async (text: string) => {
      await block.answer((request) => request.flush(usage[startOf(request.request.url)]));
      expect(block.text()).toContain(text);
    },
  };
}

describe('consumption page', () => {
  it('shows the first of many calls, and the time and the cost of all', async () => {
    const { expectText, rows } = await show(CmsProfile.MOBILE, { '2024-01-15': { voice: records(40) } });
    await expectText('40:00:00 consumidos 20,00 €');
    await vi.waitFor(() => expect(rows()).toBe(31));
  });

  it('never shows one period under the name of the other', async () => {
    const usage = { '2024-01-15': { sms: records(2) }, '2023-12-15': { error: { code: 1003 } } };
    const { element, expectText, fixture, rows, text } = await show(CmsProfile.MOBILE, usage, ConsumptionType.sms);
    await expectText('2 enviados 1,00 €');
    element.querySelectorAll<HTMLElement>('billing-cycle-filter input')[1].click();
    await fixture.whenStable();
    expect(rows()).toBe(0);
    expect(text()).toContain('Cargando');
    await expectText('0 enviados 0,00 €');
    expect(text()).toContain('Sin consumo');
  });

  it('says so when the backend fails inside an answer', async () => {
    const { expectText, text } = await show(CmsProfile.MOBILE, { '2024-01-15': { error: { code: 1001 } } });
    await expectText('No hemos podido cargar tu consumo');
    expect(text()).not.toContain('0,00');
  });

  it('lists the calls of a landline, without costs, whatever the customer came for', async () => {
    const usage = { '2024-01-15': { voice: records(1) } };
    const { expectText, text } = await show(CmsProfile.LANDLINE, usage, ConsumptionType.data);
    await expectText('01:00:00 consumidos');
    expect(text()).not.toContain('€');
  });
});
