import { Injectable, inject } from '@angular/core';
import { CmsProfile } from '@app/shell/session/line-profile';
import { DetailedUsageDataProvider, DetailedUsageQuestion } from './detailed-usage.data-provider';
import { DetailedUsageRootModel } from './detailed-usage.model';
import { DetailedUsageTrafficType, roamingBonuses } from './usage-markers';
import { DataUsageRecordModel, DetailedUsageRecordModel, newestFirst, spendingOf } from './usage-record.model';

/** Seconds of calls, KB of data or a number of messages, and what they cost. */
interface AccumulatedUsage {
  accumulatedUsage: number;
  cost: number;
}

const add = (values: number[]): number => values.reduce((sum, value) => sum + value, 0);

const costOf = (records: DetailedUsageRecordModel[]): number => add(records.map(({ cost }) => cost));

/** The calls, messages and data of a line in a period, one by one and in total. */
@Injectable({ providedIn: 'root' })
export class DetailedUsageProvider {
  private readonly data = inject(DetailedUsageDataProvider);

  /** Without a period or a traffic type the service returns all it has. */
  getData(
    profile: CmsProfile,
    phone: string,
    period?: DetailedUsageQuestion['period'],
    trafficType?: DetailedUsageTrafficType | null,
  ): Promise<DetailedUsageRootModel> {
    return this.data.doDetailedUsageRequest({ profile, phone, period, trafficType });
  }

  /** Drops the answer to exactly that question. */
  cleanDetailedUsage(
    profile: CmsProfile,
    phone: string,
    period?: DetailedUsageQuestion['period'],
    trafficType?: DetailedUsageTrafficType | null,
  ): void {
    this.data.clean({ profile, phone, period, trafficType });
  }

  cleanAll(): void {
    this.data.cleanAll();
  }

  getDataUsages({ data }: DetailedUsageRootModel): DataUsageRecordModel[] {
    return newestFirst(data.getAllDetailedUsageData());
  }

  getDataUsagesGroupByDay({ data }: DetailedUsageRootModel): DataUsageRecordModel[] {
    return newestFirst(data.getAllDetailedUsageDataGroupByDay());
  }

  getVoiceUsages({ voice }: DetailedUsageRootModel): DetailedUsageRecordModel[] {
    return newestFirst(voice.getallDetailedUsageVoice());
  }

  getSmsUsages({ sms }: DetailedUsageRootModel): DetailedUsageRecordModel[] {
    return newestFirst(sms);
  }

  getTotalAccumulatedDataUsage({ data }: DetailedUsageRootModel): AccumulatedUsage {
    const records = data.getAllDetailedUsageData();
    return { accumulatedUsage: add(records.map(({ traffic }) => traffic)), cost: costOf(records) };
  }

  /** Of all calls of an answer, or of those that a filter has left. */
  getTotalAccumulatedVoiceUsage(calls: DetailedUsageRecordModel[]): AccumulatedUsage {
    return { accumulatedUsage: add(calls.map(({ duration }) => duration)), cost: costOf(calls) };
  }

  getTotalAccumulatedSmsUsage({ sms }: DetailedUsageRootModel): AccumulatedUsage {
    return { accumulatedUsage: sms.length, cost: costOf(sms) };
  }

  getTvTotalCost({ data }: DetailedUsageRootModel): number {
    return costOf(data.getAllDetailedUsageData());
  }

  /** All spending beyond the plan. A record marked for two roaming bonuses counts in each. */
  getExtraAmount({ data, voice, sms }: DetailedUsageRootModel): number {
    return add([
      spendingOf(data.getDataOutOfBonus()),
      spendingOf(voice.getCallsOutOfBonus()),
      spendingOf(sms),
      ...roamingBonuses.flatMap((bonus) => [spendingOf(voice.getCallsOf(bonus)), spendingOf(data.getDataOf(bonus))]),
    ]);
  }
}
