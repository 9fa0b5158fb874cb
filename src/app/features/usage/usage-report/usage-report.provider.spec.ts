import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CmsProfile } from '@app/shell/session/line-profile';
import { UsageReportModel, UsageReportRootModel } from './usage-report.model';
import { UsageReportProvider } from './usage-report.provider';

const PHONE = '600111222';
const tariff = (usageType: string, name: string) => ({ usageType, name, wzqBucketType: 'TARIFA' });

describe('usage report', () => {
  function setUp() {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const server = TestBed.inject(HttpTestingController);
    const usage = TestBed.inject(UsageReportProvider);
    return { usage, expectRequest: (kind: string) => server.expectOne((request) => request.url.endsWith(kind)) };
  }

  afterEach(() => vi.useRealTimers());

  it('keeps the report of a line until it is dropped, keeps no failure, and takes the last one with the number of the line', async () => {
    const { usage, expectRequest } = setUp();
    const asked = usage.getData(PHONE, CmsProfile.TV);
    expectRequest(`usageReport/WZQ?productBucket=mobile&publicKey=${PHONE}`).flush({
      usageReports: [
        { publicKey: { id: PHONE }, buckets: [] },
        { publicKey: { id: PHONE }, buckets: [tariff('datos', 'TPSinLimite')] },
        { publicKey: { id: '600999999' }, buckets: [] },
      ],
    });
    expect(usage.isIlimitedDataName(PHONE, await asked)).toBe(true);
    expect(usage.isIlimitedDataName('600000000', await asked)).toBe(false);

    await usage.getData(PHONE, CmsProfile.MOBILE);
    usage.clean(PHONE);
    const failed = usage.getData(PHONE, CmsProfile.LANDLINE);
    expectRequest(PHONE).flush({ error: { code: 1001 } });
    await expect(failed).rejects.toBeDefined();
    const askedAgain = usage.getData(PHONE, CmsProfile.LANDLINE);
    expectRequest(`productBucket=fixed&publicKey=${PHONE}`).flush({ error: { code: 1003 } });
    expect(usage.getActiveLineUsageReports(PHONE, await askedAgain).buckets.getAllBuckets()).toEqual([]);
  });

  it('keeps a part while the dashboard is drawn, and then asks for all of it', async () => {
    vi.useFakeTimers();
    const { usage, expectRequest } = setUp();
    const part = { usageReports: [{ buckets: [tariff('datos', 'T')] }], error: { code: 1001 } };
    const ahead = usage.fetchAhead(PHONE, CmsProfile.MOBILE);
    expectRequest(PHONE).flush(part);
    await ahead;
    expect(await usage.getData(PHONE, CmsProfile.MOBILE)).toEqual(new UsageReportRootModel(part));
    vi.advanceTimersByTime(60_000);
    void usage.getData(PHONE, CmsProfile.MOBILE);
    expectRequest(PHONE);
  });

  it('adds up what was used beyond the allowances, and what the 100 MB bonus costs each time', () => {
    const report = new UsageReportModel({
      outOfBuckets: [{ value: 1.5 }, {}, { value: 2 }],
      buckets: [
        { name: 'BONO_MOVIL', usageType: 'sms' },
        { name: 'B100MB', bucketBalances: [{}, {}] },
      ],
    });
    expect([report.getOutOfBucketsTotal(), report.getBono100TotalExtraAmount('1,5')]).toEqual([3.5, 3]);
    expect(new UsageReportModel().getBono100TotalExtraAmount('')).toBe(0);
    expect([report.buckets.hasAnyBono(), report.buckets.hasSMSUsageType()]).toEqual([false, false]);
  });
});
