import { BucketName, DefaultCounterId } from '../usage-report/bucket-name';
import { BucketBalance, UsageBucketModel } from '../usage-report/usage-report.model';
import { ConsumptionCounterCmsModel } from './consumption-counter.cms-model';
import { ConsumptionsCountersGroupOrder } from './consumptions-counters.cms-model';

type Group = keyof ConsumptionsCountersGroupOrder;

const PINK = '#da1884';
const BLACK = '#000';
const GREEN = '#027769';
const YELLOW = '#ffcd00';
const INK = '#242347';
/** For what is used up. */
export const RED = '#FF0000';

const kinds: Record<string, [Group, string]> = {
  [BucketName.DATOS]: ['megas', PINK],
  [BucketName.CESION]: ['megas', PINK],
  [BucketName.BONO_ALWAYS_CONNECTED]: ['megas', PINK],
  [DefaultCounterId.DEFAULTMB]: ['megas', PINK],
  [DefaultCounterId.DEFAULTDM]: ['megas', RED],
  [BucketName.DEPOSTMB]: ['megas', YELLOW],
  [BucketName.DATOS_ILIMITADOS]: ['megas', YELLOW],
  [BucketName.BONO_DATOS_ILIMTADO]: ['megas', YELLOW],
  [BucketName.B100MB]: ['megas', INK],
  [BucketName.WORLD_DATA]: ['megas', INK],
  [BucketName.UK_DATA]: ['megas', INK],
  [BucketName.VOZ]: ['calls', BLACK],
  [BucketName.BONO_MOVIL]: ['calls', BLACK],
  [DefaultCounterId.DEFAULTMIN]: ['calls', BLACK],
  [BucketName.BONO_VOZ_ILIMITADO]: ['calls', YELLOW],
  [BucketName.WORLD_VOICE]: ['calls', INK],
  [BucketName.UK_VOICE]: ['calls', INK],
  [BucketName.SMS]: ['sms', GREEN],
};

/** One counter of the carousel: an allowance of the line, or a default counter without one. */
export class ConsumptionCounterViewModel {
  /** Absent for a counter that the editors don't list: it is not shown. */
  readonly groupOrder?: number;
  readonly color: string;

  constructor(
    readonly bbCounter: UsageBucketModel | undefined,
    readonly cms: ConsumptionCounterCmsModel,
    groupOrder: ConsumptionsCountersGroupOrder,
  ) {
    // A bonus stands with the kind of usage that it is for.
    const [group, color] = kinds[cms.id === BucketName.BONO ? (bbCounter?.usageType ?? '') : cms.id] ?? [
      undefined,
      INK,
    ];
    this.groupOrder = group && groupOrder[group];
    this.color = color;
  }

  /** What the counter shows of its bucket; bonuses bought several times have further ones. */
  get balance(): Partial<BucketBalance> {
    return this.bbCounter?.bucketBalances[0] ?? {};
  }
}
