import { TestBed } from '@angular/core/testing';
import { usePhone } from '@testing/phone';
import { AnalyticsCustomer } from '../analytics/analytics-customer';
import { AUDIENCE_CUSTOMER, AudienceCustomer, Consent } from './audience-customer';
import { KruxProvider } from './krux.provider';

const accepted = { id: '11', status: 'accepted' };

describe('KruxProvider', () => {
  const customer = { getConsents: vi.fn(), getLastBillAmount: vi.fn() } satisfies AudienceCustomer;

  const run = async (consents: Consent[] | Error, lastBill: number | Error = 30.25) => {
    customer.getConsents.mockReset().mockImplementation(async () => {
      if (consents instanceof Error) throw consents;
      return consents;
    });
    customer.getLastBillAmount.mockReset().mockImplementation(async () => {
      if (lastBill instanceof Error) throw lastBill;
      return lastBill;
    });
    TestBed.configureTestingModule({ providers: [{ provide: AUDIENCE_CUSTOMER, useValue: async () => customer }] });
    Object.assign(TestBed.inject(AnalyticsCustomer), { id: 'C1', type: 'residencial', mobileLines: 2 });
    const krux = TestBed.inject(KruxProvider);
    await Promise.all([krux.setConsentsDMP('Dashboard'), krux.setConsentsDMP('Dashboard')]);
  };

  it('sends the consent once, and then the page view', async () => {
    const phone = usePhone();
    await run([accepted]);
    const attributes =
      '{"user_info.liclog":"C1","bvt_user_info.tipocliente":"residencial",' +
      '"bvt_user_info.lineasmovil":"2","bvt_user_info.importefactura":"30.25"}';
    expect(phone.calls).toEqual([
      { service: 'KruxPlugin', action: 'sendRequests', args: ['true'] },
      { service: 'KruxPlugin', action: 'trackPageView', args: ['Dashboard', attributes] },
    ]);
    expect(customer.getConsents).toHaveBeenCalledOnce();
  });

  it.each([
    ['refused', [{ id: '11', status: 'non accepted' }]],
    ['pending', [{ id: '11', status: 'pending' }]],
    ['another one accepted', [{ id: '12', status: 'accepted' }]],
    ['accepted twice', [accepted, accepted]],
  ])('says no more than that there is no consent: %s', async (_, consents) => {
    const phone = usePhone();
    await run(consents);
    expect(phone.calls).toEqual([{ service: 'KruxPlugin', action: 'sendRequests', args: ['false'] }]);
    expect(customer.getLastBillAmount).not.toHaveBeenCalled();
  });

  it('sends an amount of 0 when the invoices cannot be had', async () => {
    const phone = usePhone();
    await run([accepted], new Error());
    expect(phone.argsOf('KruxPlugin', 'trackPageView')[0][1]).toContain('"bvt_user_info.importefactura":"0"');
  });

  it('tells the platform nothing when the consents cannot be had or the plugin fails', async () => {
    const phone = usePhone();
    await run(new Error());
    expect(phone.calls).toEqual([]);

    sessionStorage.clear();
    TestBed.resetTestingModule();
    phone.answer('KruxPlugin', 'sendRequests', new Error('KO'));
    await run([accepted]);
    expect(phone.argsOf('KruxPlugin')).toEqual([['true']]);
  });
});
