import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DailyAttempts } from './daily-attempts';
import { DrunolServiceTestId } from './drunol-test.model';
import { LegacyServiceTestId } from './service-test.model';
import { TestManagementProvider } from './test-management.provider';

describe('service tests', () => {
  function setUp() {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const server = TestBed.inject(HttpTestingController);
    return { tests: TestBed.inject(TestManagementProvider), request: () => server.expectOne(() => true) };
  }

  it('takes a refusal with status 429 for an answer, and any other for a failure', async () => {
    const { tests, request } = setUp();
    const refused = tests.postData('910100100', LegacyServiceTestId.PING);
    const testMeasure = [{ value: 'ERROR', failureMessage: '309:Demasiados intentos' }];
    request().flush({ serviceTest: { testMeasure } }, { status: 429, statusText: 'KO' });
    expect(await refused).toMatchObject({ isTestMeasureError: true, failureCode: '309' });

    const failed = tests.postData('910100100', LegacyServiceTestId.PING);
    request().flush({ serviceTest: { testMeasure } }, { status: 500, statusText: 'KO' });
    await expect(failed).rejects.toBeDefined();
  });

  it('tests a mobile at its place, and finds the result whatever its letter case', async () => {
    const { tests, request } = setUp();
    const answer = tests.postDataCoverage('600100101', DrunolServiceTestId.COVERAGE_MOBILE, {
      latitude: 40.4,
      longitude: '-3.7',
    });
    const sent = request();
    expect(sent.request.body).toMatchObject({
      characteristic: [{}, {}, { name: 'Latitude', value: 40.4 }, { name: 'Longitude', value: '-3.7' }],
      relatedPublicKey: { id: '600100101', name: 'MOBILE' },
      testSpecification: { id: '1001' },
    });
    sent.flush({ characteristic: [{ name: 'ResultCode', value: '2' }] });
    expect((await answer).getServiceTestCharacteristicByName('RESULTCODE')?.value).toBe('2');
  });
});

describe('DailyAttempts', () => {
  afterEach(() => vi.useRealTimers());

  it('counts for each line and calendar day, and gives nothing back for a clock that was put back', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 5, 23, 50) });
    const attempts = TestBed.inject(DailyAttempts);
    const keys = { count: 'times', date: 'times-date' };
    await attempts.count(keys, '1');
    expect([await attempts.count(keys, '1'), await attempts.usedToday(keys, '2')]).toEqual([2, 0]);
    vi.setSystemTime(new Date(2026, 2, 4));
    expect(await attempts.usedToday(keys, '1')).toBe(2);
    vi.setSystemTime(new Date(2026, 2, 6, 0, 10));
    expect(await attempts.count(keys, '1')).toBe(1);
  });
});
