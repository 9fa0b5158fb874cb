import { DecimalCommaPipe } from '@app/shell/format/decimal-comma.pipe';
import { KbToMbPipe } from '@app/shell/format/kb-to-mb.pipe';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { RoundPipe } from '@app/shell/format/round.pipe';
import { BucketName } from '../../usage-report/bucket-name';
import { ConsumptionCounterViewModel, RED } from '../consumption-counter.view-model';
import { CounterFace } from './usage-circle.component';

type Write = (amount?: number) => string;

const comma = new DecimalCommaPipe();
const megabytes = new KbToMbPipe();
const units = new UnitsPipe();
const round = new RoundPipe();

/** The centre of a ring has no room for a third decimal. */
const decimal: Write = (amount) => (amount === undefined ? '' : String(comma.transform(Number(amount.toFixed(2)))));
const whole: Write = (amount) => comma.transform(round.transform(amount));
/** MB, from 1024 on as GB. */
const volume: Write = (amount) => {
  const size = megabytes.transform(amount);
  // Rounded only now: an amount that rounding takes to 1024 still has the unit MB.
  return typeof size === 'string' ? comma.transform(size) : decimal(size);
};

/** The editors' text with what is granted, if there is a limit: "Datos de 25 GB". */
function titleOf({ cms, balance }: ConsumptionCounterViewModel, writeMax: Write): string {
  const { maxValue, isUnlimited, unit = '' } = balance;
  if (isUnlimited) return 'Sin límite';
  if (maxValue === undefined) return 'Límite no disponible';
  // The amount granted stays in one line with its unit.
  return `${cms.literal} ${writeMax(maxValue)}\u00a0${units.transform(unit, maxValue)}`.trim();
}

/** What is used in the ring, and under it what is granted. What the backend doesn't tell isn't 0. */
function ring(counter: ConsumptionCounterViewModel, writeUsed: Write, writeMax: Write): CounterFace {
  const { cms, color, balance } = counter;
  const { usedValue, maxValue, isUnlimited, unit = '' } = balance;
  return {
    used: usedValue,
    max: isUnlimited ? undefined : maxValue,
    color,
    amount: usedValue === undefined ? '-' : writeUsed(usedValue),
    unit: units.transform(unit, usedValue),
    title: titleOf(counter, writeMax),
    subtitle: cms.subtext,
  };
}

export const dataFace = (counter: ConsumptionCounterViewModel): CounterFace => ring(counter, volume, volume);

export const voiceFace = (counter: ConsumptionCounterViewModel): CounterFace => ring(counter, whole, decimal);

export const smsFace = (counter: ConsumptionCounterViewModel): CounterFace => ring(counter, decimal, decimal);

/** Any other bonus; only data grows from MB to GB. */
export const bonusFace = (counter: ConsumptionCounterViewModel): CounterFace =>
  counter.bbCounter?.usageType === BucketName.DATOS ? dataFace(counter) : smsFace(counter);

/** Says how many of these bonuses the line has; the ring is that of the first, red once it is used up. */
export function bonus100Face(counter: ConsumptionCounterViewModel): CounterFace {
  const { usedValue, maxValue } = counter.balance;
  const face = dataFace(counter);
  return {
    ...face,
    color: usedValue !== undefined && usedValue === maxValue ? RED : face.color,
    subtitle: `${counter.bbCounter?.bucketBalances.length ?? 0} ${counter.cms.subtext}`,
  };
}

/** Minutes used without a limit to measure them by. */
export const bonusMobileFace = (counter: ConsumptionCounterViewModel): CounterFace => ({
  ...voiceFace(counter),
  max: undefined,
  title: counter.cms.literal,
});

export const unlimitedDataFace = ({ cms }: ConsumptionCounterViewModel): CounterFace => ({
  disc: true,
  image: cms.defaultImage,
  title: cms.literal,
  subtitle: cms.subtext,
});

export const unlimitedVoiceFace = (counter: ConsumptionCounterViewModel): CounterFace => ({
  ...unlimitedDataFace(counter),
  image: counter.cms.imganeBVIlimeted.url,
});

/** A circle without amounts, for a line that has no such allowance. */
export const defaultDataFace = ({ cms }: ConsumptionCounterViewModel): CounterFace => ({
  image: cms.idIconMovil.url,
  title: cms.defaultTitle,
  subtitle: cms.defaultSubtitle,
});

export const defaultVoiceFace = (counter: ConsumptionCounterViewModel): CounterFace => ({
  ...defaultDataFace(counter),
  image: counter.cms.idIconTelefono.url || counter.cms.defaultImage,
});
