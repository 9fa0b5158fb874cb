import dayjs, { Dayjs } from 'dayjs';
import { readDate } from '@app/shell/json/read-date';
import { Json, readNumber, readRecord, readText } from '@app/shell/json/read-json';

/** A call or a message, and what data records have in common with them. */
export class DetailedUsageRecordModel {
  readonly usageDate: Dayjs;
  /** Euros. */
  cost: number;
  /** Seconds. */
  duration: number;
  /** Kind of call, data bundle, roaming and the like. */
  readonly type: string;
  readonly trafficType: string;
  readonly callerNumber: string;
  readonly calledNumber: string;
  /** The other party, or the line that received a data transfer. */
  readonly destinationNumber: string;
  readonly origin: string;
  readonly startDate: Dayjs;

  constructor(json?: Json) {
    const record = readRecord(json);
    this.usageDate = dayjs(readDate(record['usageDate']));
    this.cost = readNumber(record['cost']);
    this.duration = readNumber(record['duration']);
    this.type = readText(record['type']);
    this.trafficType = readText(record['trafficType']);
    this.callerNumber = readText(record['callerNumber']);
    this.calledNumber = readText(record['calledNumber']);
    this.destinationNumber = this.calledNumber;
    this.origin = readText(record['origin']);
    this.startDate = dayjs(readDate(record['startDate']));
  }
}

/** Data used, or an item paid for on a TV line. */
export class DataUsageRecordModel extends DetailedUsageRecordModel {
  traffic: number;
  /** The name of a TV item. */
  readonly usageDescription: string;

  constructor(json?: Json) {
    super(json);
    const record = readRecord(json);
    this.traffic = readNumber(record['traffic']);
    this.usageDescription = readText(record['usageDescription']);
  }
}

/** What the records cost together; a record without a price, or with a refund, is no spending. */
export const spendingOf = (records: DetailedUsageRecordModel[]): number =>
  records.reduce((sum, { cost }) => (cost > 0 ? sum + cost : sum), 0);

export const newestFirst = <T extends DetailedUsageRecordModel>(records: T[]): T[] =>
  [...records].sort((one, other) => other.usageDate.valueOf() - one.usageDate.valueOf());
