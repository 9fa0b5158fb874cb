import { Injectable, inject } from '@angular/core';
import { readNumber } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import dayjs from 'dayjs';

/** How the two stored keys of a test begin; the line's number follows. */
export interface AttemptKeys {
  count: string;
  date: string;
}

/** Counts how often a line has run a test on one calendar day. */
@Injectable({ providedIn: 'root' })
export class DailyAttempts {
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly logs = inject(LogsProvider);

  /** Rejects when the store fails. Putting the clock back gives no attempts back. */
  async usedToday(keys: AttemptKeys, phoneNumber: string): Promise<number> {
    const last = await this.store.get<string>(keys.date + phoneNumber);
    if (!last || dayjs(new Date(last)).isBefore(new Date(), 'day')) return 0;
    return readNumber(await this.store.get(keys.count + phoneNumber));
  }

  /** Counts one more and tells how many that makes. Never rejects: the test has run, and its result must show. */
  async count(keys: AttemptKeys, phoneNumber: string): Promise<number> {
    const used = (await this.usedToday(keys, phoneNumber).catch(() => 0)) + 1;
    try {
      await this.store.set(keys.count + phoneNumber, String(used));
      await this.store.set(keys.date + phoneNumber, new Date().toString());
    } catch {
      this.logs.errorLog('DailyAttempts', 'count KO');
    }
    return used;
  }
}
