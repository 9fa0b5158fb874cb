import { BucketName, DefaultCounterId } from '../usage-report/bucket-name';
import { BucketsModel, UsageBucketModel } from '../usage-report/usage-report.model';
import { ConsumptionCounterCmsModel } from './consumption-counter.cms-model';
import { ConsumptionCounterViewModel } from './consumption-counter.view-model';
import { ConsumptionsCountersCmsModel } from './consumptions-counters.cms-model';

const ownCounters: string[] = [BucketName.B100MB, BucketName.CESION, BucketName.BONO_ALWAYS_CONNECTED];

/** Counter ids of buckets with a name of their own, for data and for calls. */
const named: Record<string, Partial<Record<string, string>>> = {
  [BucketName.BONO_ILIMITED]: {
    [BucketName.DATOS]: BucketName.BONO_DATOS_ILIMTADO,
    [BucketName.VOZ]: BucketName.BONO_VOZ_ILIMITADO,
  },
  [BucketName.WORLD]: { [BucketName.DATOS]: BucketName.WORLD_DATA, [BucketName.VOZ]: BucketName.WORLD_VOICE },
  [BucketName.UK_DATA_DAILY]: { [BucketName.DATOS]: BucketName.UK_DATA },
  [BucketName.UK_DATA_WEEKLY]: { [BucketName.DATOS]: BucketName.UK_DATA },
  [BucketName.UK_VOICE_DAILY]: { [BucketName.VOZ]: BucketName.UK_VOICE },
  [BucketName.UK_VOICE_WEEKLY]: { [BucketName.VOZ]: BucketName.UK_VOICE },
};

function counterIdsOf({ name, usageType, bucketBalances }: UsageBucketModel, unlimitedData: boolean): string[] {
  if (!bucketBalances.length || !usageType) return [];
  if (ownCounters.includes(name)) return [name];
  if (name === BucketName.DEPOSTMB) return unlimitedData ? [] : [name];
  if (name.toLowerCase().includes(BucketName.BONO) || usageType === BucketName.SMS) {
    const bonus = bucketBalances[0].maxValue === 0 ? [] : [BucketName.BONO];
    return name === BucketName.BONO_MOVIL ? [...bonus, BucketName.BONO_MOVIL] : bonus;
  }
  if (name === BucketName.ILIMITED || name === BucketName.TPBAM)
    return usageType === BucketName.DATOS ? [BucketName.DATOS_ILIMITADOS] : [];
  return [named[name]?.[usageType] ?? usageType];
}

/** Default counters for what the tariff of the line doesn't have. */
function missingCounters(buckets: BucketsModel, isMobile: boolean, unlimitedData: boolean): string[] {
  const wantsData = isMobile && !unlimitedData;
  return [
    ...(wantsData && !buckets.hasDatosUsageType() ? [DefaultCounterId.DEFAULTMB] : []),
    ...(buckets.hasVozUsageType() ? [] : [DefaultCounterId.DEFAULTMIN]),
    ...(wantsData && !buckets.hasDMName() ? [DefaultCounterId.DEFAULTDM] : []),
  ];
}

const withUnlimitedTexts = (cms: ConsumptionCounterCmsModel): ConsumptionCounterCmsModel =>
  Object.assign(new ConsumptionCounterCmsModel(), cms, {
    defaultTitle: cms.ilimitedTitle,
    defaultSubtitle: cms.ilimitedSubtitle,
  });

const byPlace = (one: ConsumptionCounterViewModel, other: ConsumptionCounterViewModel) =>
  (one.groupOrder ?? 0) - (other.groupOrder ?? 0);

/** The counters of a line in the order of their groups; one that the editors don't list is left out. */
export function createCustomerConsumptionCounters(
  buckets: BucketsModel,
  cms: ConsumptionsCountersCmsModel,
  isMobile: boolean,
): ConsumptionCounterViewModel[] {
  const unlimitedData = isMobile && buckets.isIlimitedDataName();
  const ofBuckets = buckets
    .getAllBuckets()
    .flatMap((bucket) => counterIdsOf(bucket, unlimitedData).map((id) => ({ bucket, counter: cms.getCounterById(id) })))
    .map(({ bucket, counter }) => new ConsumptionCounterViewModel(bucket, counter, cms.groupOrder));
  const defaults = missingCounters(buckets, isMobile, unlimitedData)
    .map((id) => cms.getCounterById(id))
    .map((counter) =>
      counter.id === DefaultCounterId.DEFAULTMIN && buckets.isIlimitedVoiceName()
        ? withUnlimitedTexts(counter)
        : counter,
    )
    .map((counter) => new ConsumptionCounterViewModel(undefined, counter, cms.groupOrder));
  return [...ofBuckets, ...defaults]
    .filter(({ groupOrder }) => groupOrder === 1 || groupOrder === 2 || groupOrder === 3)
    .sort((one, other) => byPlace(one, other) || one.cms.order - other.cms.order);
}

/** Counters without a bucket, for as long as there is no report. */
export const createDefaultCounters = (
  counters: ConsumptionCounterCmsModel[],
  cms: ConsumptionsCountersCmsModel,
): ConsumptionCounterViewModel[] =>
  counters.map((counter) => new ConsumptionCounterViewModel(undefined, counter, cms.groupOrder)).sort(byPlace);
