import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, customer, lineOf, ok, timeStamp, today } from '../sample-ground';
import { success } from '../world/answers';
import { periodEnd, periodStart } from '../world/billing-cycle';
import { Line, LineKind } from '../world/customer';
import { addDays, isoDay } from '../world/dates';
import { detailedUsage, usageReport } from '../world/usage';

/** A sample serves every line of a kind, and goes by the number of its profile. */
const profiles: Record<number, LineKind> = { 1: 'mobile', 2: 'landline', 3: 'tv', 5: 'tvBriv', 6: 'broadband' };

interface Counter {
  name: string;
  wzqBucketType: 'TARIFA' | 'BUCKET';
  usageType: 'voz' | 'datos';
  unit: string | null;
  /** Without them it is unlimited. */
  amounts?: { used: number; max: number };
}

const counters: Partial<Record<LineKind, Counter[]>> = {
  mobile: [
    { name: 'TPIlimitado', wzqBucketType: 'BUCKET', usageType: 'voz', unit: 'Minutos' },
    {
      name: 'TPlana1GB',
      wzqBucketType: 'TARIFA',
      usageType: 'datos',
      unit: 'MegaBytes',
      amounts: { used: 5.44, max: 1024 },
    },
    { name: 'TPIlimitado', wzqBucketType: 'BUCKET', usageType: 'datos', unit: null },
  ],
  broadband: [{ name: 'TPBAM', wzqBucketType: 'TARIFA', usageType: 'datos', unit: null }],
};

const startOf = ({ account }: Line, day: Date) =>
  periodStart(customer.accounts.find((each) => each.id === account)?.cycle ?? 1, day);

function bucket(line: Line, { amounts, ...counter }: Counter) {
  const { name, usageType, unit } = counter;
  const bucketId = `${line.number}-${usageType}-${name}`;
  const { used = 0, max = 0 } = amounts ?? {};
  const remaining = Number((max - used).toFixed(2));
  const text = (value: number) => `${Number.isInteger(value) ? value.toFixed(1) : value} ${unit}`;
  const balance = {
    name: `BALANCE BONO: ${bucketId}`,
    unit,
    usedValue: used,
    usedValueText: text(used),
    maxValue: max,
    maxValueText: amounts ? text(max) : 'ILIMITADO',
    remainingValue: remaining,
    remainingValueText: amounts ? text(remaining) : 'ILIMITADO',
  };
  return {
    id: bucketId,
    ...counter,
    description: `BONO: ${bucketId}`,
    validFor: { endDateTime: `${isoDay(periodEnd(startOf(line, today)))} 23:59` },
    bucketBalances: [balance],
  };
}

function countersOf(line: Line) {
  const own = counters[line.kind];
  if (!own) return { usageReports: [usageReport(customer, line, today)], ...ok };
  const report = {
    publicKey: { id: line.number, name: 'MSISDN' },
    date: timeStamp(today),
    isSharedBucketBeneficiary: false,
    buckets: own.map((counter) => bucket(line, counter)),
    outOfBuckets: [],
  };
  return { usageReports: [report], error: { code: 0, description: success.message } };
}

export const samples: Samples = {};

for (const [profile, kind] of Object.entries(profiles)) {
  const line = lineOf(kind);
  const start = startOf(line, today);
  const usage = (from: Date) => ({ ...detailedUsage(customer, line, from, periodEnd(from), today), ...ok });
  samples[`${id.USAGE_REPORT_SERVICE_ID}${profile}`] = countersOf(line);
  samples[`${id.DETAILED_USAGE_SERVICE_ID}${profile}_1`] = usage(start);
  samples[`${id.DETAILED_USAGE_SERVICE_ID}${profile}_2`] = usage(startOf(line, addDays(start, -1)));
}
