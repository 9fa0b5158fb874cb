import { Line } from './customer';
import { isoTime } from './dates';

/** The codes by which the backend tells a line's part in data sharing. */
export const SharingCode = { off: 0, on: 1, suspended: 2, incompatibleService: 3, incompatiblePlan: 4, pending: 1038 };

export interface Transfer {
  date: Date;
  to: string;
  megabytes: number;
  type: 'PUNTUAL' | 'PERIODICA';
}

interface Sharing {
  code: number;
  /** The megabytes that it may give away at once. */
  accrued: number;
  transfers: Transfer[];
  /** The transfers that are repeated every month. */
  periodic: (Transfer & { origin: string })[];
}

declare module './customer' {
  interface Line {
    sharing?: Sharing;
  }
}

/** Sharing is off until somebody switches it on. */
export const sharingOf = (line: Line): Sharing =>
  (line.sharing ??= { code: SharingCode.off, accrued: 4096, transfers: [], periodic: [] });

/** The megabytes that these lines have given since that day: to that number, or to anybody. */
export const givenSince = (lines: Line[], since: Date, receiver?: string): number =>
  lines
    .flatMap((line) => line.sharing?.transfers ?? [])
    .filter(({ date, to }) => date >= since && (!receiver || to === receiver))
    .reduce((sum, { megabytes }) => sum + megabytes, 0);

/** As the detailed usage writes transfers: in MB, where other traffic is in KB. */
export const transferRecords = (line: Line, transfers: (Transfer & { origin?: string })[]) =>
  transfers.map(({ date, to, megabytes, type, origin }) => ({
    usageDate: isoTime(date),
    startDate: isoTime(date),
    callerNumber: line.number,
    calledNumber: to,
    traffic: megabytes,
    trafficType: type,
    origin,
    cost: 0,
  }));
