import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import dayjs from 'dayjs';
import { CmsProfile } from '@app/shell/session/line-profile';
import { DetailedUsageRootModel } from './detailed-usage.model';
import { DetailedUsageProvider } from './detailed-usage.provider';
import { DetailedUsageTrafficType } from './usage-markers';

const period = { startDate: dayjs('2024-01-15'), endDate: dayjs('2024-02-14') };

describe('detailed usage', () => {
  function setUp() {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const server = TestBed.inject(HttpTestingController);
    const usage = TestBed.inject(DetailedUsageProvider);
    return { usage, answer: (end: string) => server.expectOne(({ url }) => url.endsWith(end)).flush({}) };
  }

  it('asks for a line, a period and a kind of traffic, and remembers each question apart', async () => {
    const { usage, answer } = setUp();
    const { DATA_TRANSFER, PERIODICA } = DetailedUsageTrafficType;
    const transfers = usage.getData(CmsProfile.MOBILE, '600', period, DATA_TRANSFER);
    answer('/mobile/600?startDate=2024-01-15&endDate=2024-02-14&trafficType=dataTransfer');
    const periodic = usage.getData(CmsProfile.TV_BRIV, '910', null, PERIODICA);
    answer('/tv/910?trafficType=periodica');
    await Promise.all([transfers, periodic]);

    usage.cleanDetailedUsage(CmsProfile.MOBILE, '600', period, DATA_TRANSFER);
    await usage.getData(CmsProfile.TV_BRIV, '910', null, PERIODICA);
    const again = usage.getData(CmsProfile.MOBILE, '600', period, DATA_TRANSFER);
    answer('trafficType=dataTransfer');
    await again;
  });

  it('adds up data by day without changing the records', () => {
    const record = (usageDate: string, traffic: number, cost = 0) => ({ usageDate, traffic, cost });
    const root = new DetailedUsageRootModel({
      data: [
        record('2024-01-10T08:00:00', 100),
        record('2024-01-10T23:59:00', 200, 0.5),
        record('2024-01-11T00:01:00', 50),
        record('2024-01-10T12:00:00', 300),
      ],
    });
    const days = setUp().usage.getDataUsagesGroupByDay(root);
    expect(days.map(({ usageDate, traffic, cost }) => [usageDate.date(), traffic, cost])).toEqual([
      [11, 50, 0],
      [10, 600, 0.5],
    ]);
    expect(root.data.getAllDetailedUsageData().map(({ traffic }) => traffic)).toEqual([100, 200, 50, 300]);
  });

  it('counts all extra spending once, whatever the letter case of its marker, and no refund', () => {
    const root = new DetailedUsageRootModel({
      voice: [{ cost: 1, trafficType: 'Voz' }, { cost: 2, trafficType: 'vozdia' }, { cost: -5 }],
      sms: [{ cost: 4 }],
      data: [
        { cost: 8, type: 'Brivona por el Mundo Megas' },
        { cost: 16, type: 'BONO 100' },
        { cost: 32, trafficType: 'DATOSEM' },
      ],
    });
    expect(setUp().usage.getExtraAmount(root)).toBe(63);
  });
});
