import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { usePhone } from '@testing/phone';
import { AdvertisingId } from '../profiling/advertising-id';
import { AnalyticsCustomer } from './analytics-customer';
import { GoogleAnalyticsProvider } from './google-analytics.provider';

describe('GoogleAnalyticsProvider', () => {
  const utag = { view: vi.fn(), link: vi.fn() };

  beforeEach(() => {
    vi.clearAllMocks();
    window.dataLayer = [];
    window.utag = utag;
    document.cookie = '_ga=GA1.1.77';
    Object.assign(TestBed.inject(AnalyticsCustomer), { type: 'residencial', mobileLines: 2 });
  });

  const sendPageView = (isLogged: boolean, totalBill: number | null = 42.5) =>
    TestBed.inject(GoogleAnalyticsProvider).sendPageViewTrack(
      'Dashboard',
      'Home/',
      '',
      'C1',
      '1',
      '',
      totalBill,
      isLogged,
    );

  it('reports a page view of a signed-in customer, keys in their order', async () => {
    usePhone();
    setEnvironment({ env: { browserMode: false, endpointName: 'PRO' } });
    const advertisingId = TestBed.inject(AdvertisingId);
    advertisingId.getTrackingAuthorizationStatus();
    await vi.waitFor(() => expect(advertisingId.getValueAdvertisingId()).not.toBeNull());
    sendPageView(true);
    expect(JSON.stringify(window.dataLayer?.[0])).toBe(
      '{"country":"wzq","brand":"brivona","assetType":"ecare","platform":"app","event":"pageviewApp",' +
        '"pageType":"dashboard","pageCategory":"Dashboard","pageSubcategory":"","pageVirtual":"Home/","sessionID":"",' +
        '"clientID":"GA1.1.77","userId":"C1","userType":"cliente","tipocliente":"residencial",' +
        '"compromisopermanencia":"","client_numberDevices":"1","client_numberMobileLines":2,"client_totalBill":42.5,' +
        `"advertisingId":"${advertisingId.getValueAdvertisingId()}","appVersion":""}`,
    );
    expect(Object.keys(utag.view.mock.calls[0][0]).slice(0, 3)).toEqual(['advertisingId', 'appVersion', 'country']);
  });

  it('says nothing of the customer while nobody is signed in', () => {
    sendPageView(false, null);
    expect(window.dataLayer?.[0]).toMatchObject({
      platform: 'movilizado',
      userType: 'no_cliente',
      tipocliente: '',
      client_numberMobileLines: null,
      client_totalBill: null,
      advertisingId: null,
    });
    expect(utag.view.mock.calls[0][0]).toMatchObject({ client_totalBill: '' });
  });

  it('replaces only the first blank of an event text, and goes on without the second tag manager', () => {
    delete window.utag;
    const analytics = TestBed.inject(GoogleAnalyticsProvider);
    analytics.sendEventTrack(null, 'ver', 'uno dos tres', 'Home/');
    analytics.logEvent('login', { method: 'Auto' });
    expect(window.dataLayer).toEqual([
      {
        platform: 'movilizado',
        eventCategory: '',
        eventAction: 'ver',
        eventLabel: 'uno_dos tres',
        event: 'event.generic',
        pageVirtual: 'Home/',
      },
      { event: 'login', eventModel: { method: 'Auto' } },
    ]);
  });

  it('lets no fault of a tag manager get in the way of a sign-in', () => {
    const fail = vi.fn().mockImplementation(() => {
      throw new Error('a tag');
    });
    window.dataLayer = Object.assign([], { push: fail });
    sendPageView(true);
    TestBed.inject(GoogleAnalyticsProvider).logEvent('login', {});
    expect([fail.mock.calls.length, utag.view.mock.calls.length]).toEqual([2, 1]);
  });
});
