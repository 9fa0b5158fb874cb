import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readRecord } from '@app/shell/json/read-json';
import { RoamingBonus, isBonusPurchase, isCallOf, isDataOf, isRoaming, roamingBonuses } from './usage-markers';
import { DataUsageRecordModel, DetailedUsageRecordModel } from './usage-record.model';

class DetailedUsageDataListModel {
  constructor(private readonly records: DataUsageRecordModel[]) {}

  getAllDetailedUsageData(): DataUsageRecordModel[] {
    return this.records;
  }

  /** One new record for each calendar day, with the sums of that day. */
  getAllDetailedUsageDataGroupByDay(): DataUsageRecordModel[] {
    const days = new Map<string, DataUsageRecordModel>();
    for (const record of this.records) {
      const key = record.usageDate.format('YYYY-MM-DD');
      const day = days.get(key);
      if (day) {
        day.traffic += record.traffic;
        day.cost += record.cost;
        day.duration += record.duration;
      } else {
        days.set(key, Object.assign(new DataUsageRecordModel(), record));
      }
    }
    return [...days.values()];
  }

  getDataOf(bonus: RoamingBonus): DataUsageRecordModel[] {
    return this.records.filter(isDataOf[bonus]);
  }

  getDataOutOfBonus(): DataUsageRecordModel[] {
    return this.records.filter((record) => !roamingBonuses.some((bonus) => isDataOf[bonus](record)));
  }

  // The three kinds of data out of bonus. Each record is of one kind, so that together they cost what all of it costs.

  getConsumedBonos(): DataUsageRecordModel[] {
    return this.getDataOutOfBonus().filter((record) => record.cost > 0 && isBonusPurchase(record));
  }

  getRoamingData(): DataUsageRecordModel[] {
    return this.getDataOutOfBonus().filter((record) => isRoaming(record) && !isBonusPurchase(record));
  }

  getOtherData(): DataUsageRecordModel[] {
    return this.getDataOutOfBonus().filter((record) => !isBonusPurchase(record) && !isRoaming(record));
  }
}

class DetailedUsageVoiceListModel {
  constructor(private readonly records: DetailedUsageRecordModel[]) {}

  getallDetailedUsageVoice(): DetailedUsageRecordModel[] {
    return this.records;
  }

  getCallsOf(bonus: RoamingBonus): DetailedUsageRecordModel[] {
    return this.records.filter(isCallOf[bonus]);
  }

  getCallsOutOfBonus(): DetailedUsageRecordModel[] {
    return this.records.filter((record) => !roamingBonuses.some((bonus) => isCallOf[bonus](record)));
  }
}

/** The itemised usage of a line in a period. */
export class DetailedUsageRootModel {
  readonly error: ApiErrorResponseModel;
  readonly voice: DetailedUsageVoiceListModel;
  /** On TV lines, the items paid for. */
  readonly data: DetailedUsageDataListModel;
  readonly sms: DetailedUsageRecordModel[];

  constructor(json?: Json) {
    const root = readRecord(json);
    this.error = new ApiErrorResponseModel(0).deserialize(root['error']);
    this.voice = new DetailedUsageVoiceListModel(
      readList(root['voice'], (record) => new DetailedUsageRecordModel(record)),
    );
    this.data = new DetailedUsageDataListModel(readList(root['data'], (record) => new DataUsageRecordModel(record)));
    this.sms = readList(root['sms'], (record) => new DetailedUsageRecordModel(record));
  }
}
