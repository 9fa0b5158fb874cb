import dayjs, { Dayjs } from 'dayjs';

/** Lasts: when the customer answered. */
const ANSWERED = 'show-hide-rateApp';
/** Lasts until the app is closed: the customer will answer another time. */
const LATER = 'show-later-rateApp';
/** Lasts: the app that the answer was about. */
const VERSION = 'versionAppBrivona';

/** Local time, in the form that the editors write too. */
const FORM = 'YYYY/MM/DD HH:mm:ss';

const read = (text: string | null): Dayjs | undefined => {
  const date = dayjs(text || null);
  return date.isValid() ? date : undefined;
};

/** What this phone remembers of the customer's answer to the invitation to rate the app. */
export class RateAppAnswer {
  private readonly started = dayjs();
  private readonly forceDate?: Dayjs;

  /** Whoever answered before the force date is invited again. */
  constructor(forceDate: string) {
    this.forceDate = read(forceDate);
  }

  get version(): string {
    return localStorage.getItem(VERSION) ?? '';
  }

  /** Whether an invitation is due; undefined when nothing is remembered. */
  isInvitationDue(): boolean | undefined {
    const answered = localStorage.getItem(ANSWERED);
    if (answered === null) return sessionStorage.getItem(LATER) === null ? undefined : false;
    return !!this.forceDate && !!read(answered)?.isBefore(this.forceDate);
  }

  remember(): void {
    const stored = read(localStorage.getItem(ANSWERED));
    const isStillGood = stored && this.forceDate && !stored.isBefore(this.forceDate);
    const stamp = isStillGood ? stored : (this.forceDate ?? this.started);
    sessionStorage.removeItem(LATER);
    localStorage.setItem(ANSWERED, stamp.format(FORM));
  }

  postpone(): void {
    localStorage.removeItem(ANSWERED);
    sessionStorage.setItem(LATER, 'true');
  }

  /** Another app: what the customer said was about the former one. */
  startOver(version: string): void {
    localStorage.removeItem(ANSWERED);
    sessionStorage.removeItem(LATER);
    localStorage.setItem(VERSION, version);
  }

  rememberVersion(version: string): void {
    if (version && !this.version) localStorage.setItem(VERSION, version);
  }
}
