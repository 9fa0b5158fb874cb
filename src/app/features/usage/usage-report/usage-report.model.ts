import { readAmount } from '@app/shell/format/amount.pipe';
import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { Json, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { BucketName } from './bucket-name';

/** The bucket type of what belongs to the tariff itself, not to a bonus. */
export const TARIFF_BUCKET = 'TARIFA';

/** What is used and granted, in the unit of the balance. */
export interface BucketBalance {
  unit?: string;
  usedValue?: number;
  maxValue?: number;
  /** The maximum is then 0. */
  isUnlimited: boolean;
}

function readBalance(json: Json): BucketBalance {
  const { unit, usedValue, maxValue, maxValueText } = readRecord(json);
  const readAmount = (value: unknown) => (value === undefined || value === null ? undefined : readNumber(value));
  return {
    unit: readText(unit),
    usedValue: readAmount(usedValue),
    maxValue: readAmount(maxValue),
    isUnlimited: readText(maxValueText).toUpperCase() === 'ILIMITADO',
  };
}

/** One allowance of a line. */
export class UsageBucketModel {
  readonly name: string;
  /** "datos", "voz" or "sms". */
  readonly usageType: string;
  readonly wzqBucketType: string;
  readonly bucketBalances: BucketBalance[];

  constructor(json?: Json) {
    const bucket = readRecord(json);
    this.name = readText(bucket['name']);
    this.usageType = readText(bucket['usageType']);
    this.wzqBucketType = readText(bucket['wzqBucketType']);
    this.bucketBalances = readList(bucket['bucketBalances'], readBalance);
  }
}

export class BucketsModel {
  constructor(private readonly buckets: UsageBucketModel[] = []) {}

  getAllBuckets(): UsageBucketModel[] {
    return this.buckets;
  }

  getBucketByWzqBucketTypeAndUsageType(bucketType: string, usageType: string): UsageBucketModel | undefined {
    return this.buckets.find((bucket) => bucket.wzqBucketType === bucketType && bucket.usageType === usageType);
  }

  hasVozUsageType(): boolean {
    return !!this.getBucketByWzqBucketTypeAndUsageType(TARIFF_BUCKET, BucketName.VOZ);
  }

  hasDatosUsageType(): boolean {
    return !!this.getBucketByWzqBucketTypeAndUsageType(TARIFF_BUCKET, BucketName.DATOS);
  }

  hasSMSUsageType(): boolean {
    return !!this.getBucketByWzqBucketTypeAndUsageType(TARIFF_BUCKET, BucketName.SMS);
  }

  isIlimitedVoiceName(): boolean {
    return this.has(BucketName.ILIMITED, BucketName.VOZ);
  }

  isIlimitedDataName(): boolean {
    return this.has(BucketName.ILIMITED, BucketName.DATOS);
  }

  hasDMName(): boolean {
    return this.buckets.some((bucket) => bucket.name === BucketName.DEPOSTMB);
  }

  hasAnyBono(): boolean {
    return this.buckets.some((bucket) => bucket.name === BucketName.BONO);
  }

  private has(name: string, usageType: string): boolean {
    return this.buckets.some((bucket) => bucket.name === name && bucket.usageType === usageType);
  }
}

/** The allowances of one line in its current period. */
export class UsageReportModel {
  /** Its id is the number of the line. */
  readonly publicKey: { readonly id: string };
  readonly buckets: BucketsModel;
  /** What was used beyond the allowances. */
  readonly outOfBuckets: { readonly value: number }[];

  constructor(json?: Json) {
    const report = readRecord(json);
    this.publicKey = { id: readText(readRecord(report['publicKey'])['id']) };
    this.buckets = new BucketsModel(readList(report['buckets'], (bucket) => new UsageBucketModel(bucket)));
    this.outOfBuckets = readList(report['outOfBuckets'], (item) => ({ value: readNumber(readRecord(item)['value']) }));
  }

  getOutOfBucketsTotal(): number {
    return this.outOfBuckets.reduce((sum, { value }) => sum + value, 0);
  }

  /** One balance for each time that the 100 MB bonus set in. */
  getBono100Buckets(): BucketBalance[] {
    return this.buckets.getAllBuckets().find(({ name }) => name === BucketName.B100MB)?.bucketBalances ?? [];
  }

  /** The price is that of one time, as "1,5". */
  getBono100TotalExtraAmount(price: string): number {
    const times = this.getBono100Buckets().length;
    return times && times * readAmount(price);
  }
}

export class UsageReportRootModel {
  readonly usageReports: UsageReportModel[];
  readonly error: ApiErrorResponseModel;

  constructor(json?: Json) {
    const root = readRecord(json);
    this.usageReports = readList(root['usageReports'], (report) => new UsageReportModel(report));
    this.error = new ApiErrorResponseModel(0).deserialize(root['error']);
  }
}
