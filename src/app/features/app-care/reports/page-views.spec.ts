import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import dayjs from 'dayjs';
import { GoogleAnalyticsProvider } from '@app/device/analytics/google-analytics.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { useCustomerView } from '@testing/customer-view';
import { PageViewsProvider } from './page-views.provider';

const sale = (number: string) => ({
  wzqProductType: 'Venta a plazos',
  productCharacteristic: [{ name: 'LINEA', value: number }],
});
const until = (months: number) => ({
  agreementPeriod: { endDateTime: dayjs().add(months, 'month').add(3, 'day').format('YYYY-MM-DDTHH:mm:ss') },
});
const bill = (billDate: string, value: number) => ({ billDate, amountDue: { value } });

const answers: Record<string, object> = {
  vistaPlazos: { customer: { product: [sale('600111222'), sale('600333444')] } },
  facturas: { customerBill: [bill('2025-10-01', 20), bill('2025-12-01', 57.86), bill('2025-11-01', 30)] },
  acuerdos: { Agreement: [until(3), until(14), until(-5), {}] },
};

async function enterPage({
  hasLine = true,
  profile = CmsProfile.MOBILE,
  fails = '',
  crm = answers['vistaPlazos'],
} = {}) {
  const sendPageViewTrack = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AppTexts, useValue: { get: String } },
      { provide: GoogleAnalyticsProvider, useValue: { sendPageViewTrack } },
    ],
  });
  const lines = [
    { kind: 'landline' as const, number: '910100100' },
    { kind: 'mobile' as const, number: '600111222' },
  ];
  useCustomerView({ lines }, hasLine ? 1 : undefined);
  const session = TestBed.inject(SessionState);
  session.signedIn.set(true);
  if (hasLine) session.activeLine.update((line) => ({ ...line, profile }));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const sent = TestBed.inject(PageViewsProvider).sendPageView('Mi línea');
  const server = TestBed.inject(HttpTestingController);
  server.expectNone(() => true);
  await vi.advanceTimersByTimeAsync(1000);
  const requests: TestRequest[] = server.match(() => true);
  vi.useRealTimers();
  const asked = requests.map(({ request }) => Object.keys(answers).find((path) => request.url.includes(path)) ?? '');
  requests.forEach((request, index) =>
    asked[index] === fails
      ? request.flush({}, { status: 404, statusText: 'Missing' })
      : request.flush(asked[index] === 'vistaPlazos' ? crm : answers[asked[index]]),
  );
  await sent;
  return {
    asked,
    figures: sendPageViewTrack.mock.lastCall?.slice(3),
    urls: requests.map(({ request }) => request.url),
  };
}

describe('the page view', () => {
  afterEach(() => vi.useRealTimers());

  it('tells of the active line once the page is up', async () => {
    const { figures, urls } = await enterPage();
    expect(figures).toEqual(['1000-1', '1', 'months:14_lineNumber:0', 57.86, true]);
    expect(urls.find((url) => url.includes('facturas'))).toMatch(/&individualPublicId=12345678Z&billingAccount.id=A1$/);
    expect(urls.find((url) => url.includes('acuerdos'))).toMatch(/agreement\/brivona\/600111222\?type=mobile$/);
  });

  it('tells of no device where the CRM names the lines alone, though with a code', async () => {
    const crm = { customer: { product: [{ id: 'LineaMóvil' }] }, error: { code: 5 } };
    expect((await enterPage({ crm })).figures).toEqual(['1000-1', '0', 'months:14_lineNumber:0', 57.86, true]);
  });

  it('asks for no agreements of a television', async () => {
    const { asked, figures } = await enterPage({ profile: CmsProfile.TV });
    expect(asked).not.toContain('acuerdos');
    expect(figures?.[2]).toBe('months:0_lineNumber:0');
  });

  it.each(Object.keys(answers))('goes without figures when %s fails', async (fails) => {
    expect((await enterPage({ fails })).figures).toEqual(['1000-1', '', '', null, true]);
  });

  it('needs an active line', async () => {
    const { asked, figures } = await enterPage({ hasLine: false });
    expect([asked, figures]).toEqual([[], undefined]);
  });
});
