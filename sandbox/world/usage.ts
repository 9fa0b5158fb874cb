/*
 * Makes up the calls, traffic and messages of a line and derives its allowance counters from them.
 * `detailedUsage` gathers `dailyUsage` for each day and `spending` for each billing period, then
 * cuts both to the dates asked for and sorts them. `usageReport` runs it from the start of the
 * current period and hands the sums of the free records to `buckets`. Nothing is stored: the daily
 * records come from a generator seeded with number and day, and the spending from fixed tables, so
 * asking again gives the same records.
 */
import { fullestCycle, periodStart } from './billing-cycle';
import { Customer, Line } from './customer';
import { givenSince } from './data-sharing';
import { addDays, addMonths, isoDay, isoTime, readDay } from './dates';
import { seededRandom } from './random';

interface UsageRecord {
  usageDate: string;
  type: string;
  trafficType: string;
  cost: number;
}

interface Call extends UsageRecord {
  calledNumber: string;
  /** Seconds. */
  duration: number;
}

interface Traffic extends UsageRecord {
  /** KB. */
  traffic: number;
  usageDescription: string;
}

interface Message extends UsageRecord {
  calledNumber: string;
  usageDescription: string;
}

interface DetailedUsage {
  voice: Call[];
  data: Traffic[];
  sms: Message[];
}

/**
 * A usage that isn't listed means 4 calls a day. The zeros are needed, since without them modem
 * and tv would get those 4 as well.
 */
const callsPerDay: Partial<Record<Line['usage'], number>> = { unlimitedVoice: 18, fixed: 3, modem: 0, tv: 0 };
const contacts = ['600111222', '612345678', '914445566', '699887766', '931112233', '655443322', '963334455'];

/** One line's calls, messages and data of one day; always the same for the same line and day. */
function dailyUsage(line: Line, day: Date): DetailedUsage {
  // Every value below is drawn from this one sequence, so adding, removing or reordering a draw
  // changes the later values of the day.
  const random = seededRandom(`${line.number} ${isoDay(day)}`);
  const pick = <T>(values: T[]): T => values[Math.floor(random() * values.length)];
  // `Date` truncates the fractions of hours and minutes, so times run from 07:00 to 22:59.
  const at = () =>
    isoTime(new Date(day.getFullYear(), day.getMonth(), day.getDate(), 7 + random() * 16, random() * 60));
  const calls = callsPerDay[line.usage] ?? 4;
  const mobile = line.kind === 'mobile';
  const usage: DetailedUsage = { voice: [], data: [], sms: [] };
  for (let index = 0; index < calls; index += 1) {
    const calledNumber = pick(contacts);
    // Cubing the random number for the duration makes short calls common: 0.5 gives 15 + 0.125 ×
    // 600 = 90 seconds, and no call exceeds 615.
    usage.voice.push({
      usageDate: at(),
      calledNumber,
      type: /^[89]/.test(calledNumber) ? 'Nacional a fijo' : 'Nacional a móvil',
      trafficType: 'Voz',
      duration: Math.round(15 + random() ** 3 * 600),
      cost: 0,
    });
  }
  if (mobile || line.kind === 'broadband') {
    for (let index = 0; index < 2; index += 1) {
      // Each record is between 40 and 360 MB, written in KB, and twelve times that for broadband.
      // On a mobile, a draw of 0.5 gives 200 × 1024 = 204,800 KB.
      usage.data.push({
        usageDate: at(),
        traffic: Math.round((40 + random() * 320) * 1024 * (mobile ? 1 : 12)),
        type: 'Datos nacionales',
        trafficType: 'Datos',
        usageDescription: 'Navegación',
        cost: 0,
      });
    }
  }
  if (mobile && random() < 0.5) {
    usage.sms.push({
      usageDate: at(),
      calledNumber: pick(contacts),
      type: 'Nacional',
      trafficType: 'SMS',
      usageDescription: 'Mensaje',
      cost: 0,
    });
  }
  return usage;
}

/**
 * `day` is added to the first day of the billing period: if that is the 1st, day 2 falls on the
 * 3rd.
 */
type SpentCall = [day: number, type: string, trafficType: string, calledNumber: string, minutes: number, cost: number];
type SpentData = [day: number, type: string, trafficType: string, description: string, megabytes: number, cost: number];

const smallSpending: { voice: SpentCall[]; data: SpentData[] } = {
  voice: [
    [2, '90X Servicio de información', 'Voz', '902123456', 3, 1.05],
    [5, 'Internacional Francia', 'Voz', '0033145678901', 6, 2.4],
    [9, 'Número corto', 'Voz', '11888', 1, 1.2],
    [12, 'Buzón de voz', 'Voz', '633', 2, 0],
  ],
  data: [[7, 'BONO 100 MB', 'Datos', 'Bono 100 MB', 0, 1]],
};

/** Spending in every corner of the extra-spending page; each record belongs to one corner only. */
const allSpending: typeof smallSpending = {
  voice: [
    ...smallSpending.voice,
    [3, 'Roaming Estados Unidos', 'MUNDO', '600111222', 4, 2],
    [4, 'Roaming Reino Unido', 'VOZDIA', '600111222', 5, 1.5],
    [6, 'Roaming Reino Unido', 'VOZSEM', '600111222', 7, 3.5],
  ],
  data: [
    ...smallSpending.data,
    [8, 'BONO 100 MB', 'Datos', 'Bono 100 MB', 0, 1],
    [3, 'BRIVONA POR EL MUNDO MEGAS', 'Datos', 'Bono Mundo', 200, 6],
    [4, 'Datos Reino Unido', 'DATODIA', 'Bono diario', 150, 2.5],
    [6, 'Datos Reino Unido', 'DATOSEM', 'Bono semanal', 500, 9],
    [10, 'ROAMING Marruecos', 'Datos', 'Navegación', 12, 4.35],
    [11, 'Datos fuera de tarifa', 'Datos', 'Navegación', 30, 0.75],
  ],
};

const films: [day: number, name: string, cost: number][] = [
  [2, 'Película: La casa del acantilado', 3.99],
  [6, 'Partido de la jornada', 5.5],
  [13, 'Serie: Mar adentro, temporada 2', 9.95],
  [16, 'Documental: El bosque de noche', 0],
];

function spending(line: Line, start: Date): DetailedUsage {
  // `Date` carries surplus days into the next month: day 9 of a period that starts on 25 January
  // is 3 February.
  const at = (day: number) => isoTime(new Date(start.getFullYear(), start.getMonth(), start.getDate() + day, 18, 30));
  // Films are listed as data with no traffic, so they bring costs without adding to a sum of
  // megabytes.
  if (line.usage === 'tv') {
    const data = films.map(([day, usageDescription, cost]) => ({
      usageDate: at(day),
      traffic: 0,
      type: 'Videoclub',
      trafficType: 'TV',
      usageDescription,
      cost,
    }));
    return { voice: [], data, sms: [] };
  }
  if (line.usage !== 'tariff' && line.usage !== 'manyBonuses') {
    return { voice: [], data: [], sms: [] };
  }
  const { voice, data } = line.usage === 'manyBonuses' ? allSpending : smallSpending;
  // Calls get 12 seconds on top of their minutes, so 3 minutes become 192 seconds. Megabytes are
  // turned into KB to match the records of `dailyUsage`.
  return {
    voice: voice.map(([day, type, trafficType, calledNumber, minutes, cost]) => ({
      usageDate: at(day),
      calledNumber,
      type,
      trafficType,
      duration: minutes * 60 + 12,
      cost,
    })),
    data: data.map(([day, type, trafficType, usageDescription, megabytes, cost]) => ({
      usageDate: at(day),
      traffic: megabytes * 1024,
      type,
      trafficType,
      usageDescription,
      cost,
    })),
    sms: [
      {
        usageDate: at(9),
        calledNumber: '25500',
        type: 'Especial',
        trafficType: 'SMS',
        usageDescription: 'Mensaje a un concurso',
        cost: 1.2,
      },
    ],
  };
}

/**
 * The cycle belongs to the account, not the line; `fullestCycle` steps in if the account isn't
 * found or has none.
 */
const cycleOf = ({ accounts }: Customer, line: Line, now: Date) =>
  accounts.find(({ id }) => id === line.account)?.cycle ?? fullestCycle(now);

/** What a line used from one day to another, both included; nothing that still lies ahead. */
export function detailedUsage(customer: Customer, line: Line, from: Date, to: Date, now: Date): DetailedUsage {
  const days: DetailedUsage[] = [];
  for (let day = from; day <= to && day <= now; day = addDays(day, 1)) {
    days.push(dailyUsage(line, day));
  }
  const cycle = cycleOf(customer, line, now);
  // The first period may begin before `from` and still have spending within the range, so whole
  // periods are generated here and `inPeriod` cuts off the rest.
  for (let start = periodStart(cycle, from); start <= to; start = addMonths(start, 1)) {
    days.push(spending(line, start));
  }
  const inPeriod = <T extends UsageRecord>(records: T[]) =>
    records
      .filter(({ usageDate }) => {
        const day = readDay(usageDate);
        // A record of today may still lie ahead by the hour, so the time is compared as well. This
        // compares text, as does the newest-first sort below, and both count on `isoTime` giving
        // strings that sort like the times they stand for.
        return day >= from && day <= to && usageDate <= isoTime(now);
      })
      .sort((one, other) => other.usageDate.localeCompare(one.usageDate));
  return {
    voice: inPeriod(days.flatMap(({ voice }) => voice)),
    data: inPeriod(days.flatMap(({ data }) => data)),
    sms: inPeriod(days.flatMap(({ sms }) => sms)),
  };
}

// The counters

const units = { datos: 'MegaBytes', voz: 'Minutos', sms: 'SMS' };

function bucket(
  line: Line,
  usageType: keyof typeof units,
  name: string,
  kind: 'TARIFA' | 'BUCKET',
  ...balances: [used: number, max: number][]
) {
  const unit = units[usageType];
  // Each balance becomes an entry of its own under the same name, as with the two of B100MB, one
  // used up and one at 35 of 100. A maximum of 0 stands for no limit.
  return {
    id: `${line.number}-${usageType}-${name}`,
    name,
    usageType,
    unit,
    wzqBucketType: kind,
    bucketBalances: balances.map(([used, maxValue]) => ({
      name,
      unit,
      usedValue: Math.round(used * 100) / 100,
      maxValue,
      maxValueText: maxValue === 0 ? 'ILIMITADO' : String(maxValue),
    })),
  };
}

function buckets(line: Line, used: { data: number; minutes: number; messages: number }) {
  // The limit in MB is read from the plan's name: "25 GB" gives 25 × 1024 = 25,600. A name without
  // such a figure counts as 20 GB, so renaming a plan can change its allowance.
  const dataLimit = Number(/(\d+) GB/.exec(line.plan.name)?.[1] ?? 20) * 1024;
  // Use is capped at the limit, so this counter can be full but never over; the endless ones below
  // show the whole use.
  const data = bucket(line, 'datos', 'DatosTarifa', 'TARIFA', [Math.min(used.data, dataLimit), dataLimit]);
  const minutes = bucket(line, 'voz', 'VozTarifa', 'TARIFA', [Math.min(used.minutes, 600), 600]);
  const endlessData = bucket(line, 'datos', 'TPSinLimite', 'TARIFA', [used.data, 0]);
  const endlessCalls = bucket(line, 'voz', 'TPSinLimite', 'BUCKET', [used.minutes, 0]);
  switch (line.usage) {
    case 'tariff':
      return [data, minutes, bucket(line, 'datos', 'DepostMB', 'BUCKET', [512, 3072])];
    case 'unlimitedData':
      return [endlessData, endlessCalls];
    case 'unlimitedVoice':
      return [data, endlessCalls];
    case 'manyBonuses':
      return [
        data,
        minutes,
        bucket(line, 'datos', 'B100MB', 'BUCKET', [100, 100], [35, 100]),
        bucket(line, 'voz', 'BONO_MOVIL', 'BUCKET', [42, 100]),
        bucket(line, 'sms', 'SMSTarifa', 'BUCKET', [used.messages, 50]),
        bucket(line, 'datos', 'Mundo', 'BUCKET', [200, 1024]),
        bucket(line, 'datos', 'Datodia', 'BUCKET', [150, 500]),
      ];
    case 'noDeposit':
      return [data, minutes];
    case 'fixed':
      return [endlessCalls];
    case 'modem':
      return [bucket(line, 'datos', 'TPBAM', 'TARIFA', [used.data, 0])];
    // A line with usage 'tv' ends here: its films count against no allowance.
    default:
      return [];
  }
}

/** The allowances of a line in its current period, in step with its detailed usage. */
export function usageReport(customer: Customer, line: Line, now: Date) {
  const start = periodStart(cycleOf(customer, line, now), now);
  // `now` is both the end of the range and the present, so the sums cover the current period up to
  // this moment.
  const { voice, data, sms } = detailedUsage(customer, line, start, now, now);
  const received = givenSince(customer.lines, start, line.number);
  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
  // Only records without a cost use up an allowance. Among the fixed spending that includes the
  // voice mail, whose 2 minutes are 132 seconds and add 2.2 to the minutes.
  const free = <T extends UsageRecord>(records: T[]) => records.filter(({ cost }) => cost === 0);
  // Traffic is in KB and the counters in MB, hence the division by 1024. What `givenSince` reports
  // for this line alone is added as used, while `received` gets a bucket of its own, left out when
  // it is 0.
  return {
    publicKey: { id: line.number, name: 'MSISDN' },
    date: isoTime(now),
    isSharedBucketBeneficiary: false,
    buckets: [
      ...buckets(line, {
        data: sum(free(data).map(({ traffic }) => traffic)) / 1024 + givenSince([line], start),
        minutes: sum(free(voice).map(({ duration }) => duration)) / 60,
        messages: free(sms).length,
      }),
      ...(received ? [bucket(line, 'datos', 'MBCesion', 'BUCKET', [0, received])] : []),
    ],
    outOfBuckets: [],
  };
}
