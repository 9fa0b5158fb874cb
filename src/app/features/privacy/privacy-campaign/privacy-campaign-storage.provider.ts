import { Injectable, inject } from '@angular/core';
import dayjs from 'dayjs';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';

/** The sign-in removes this record: see `StartRecords`. */
const RECORD_KEY = 'PrivacyCampaignKey';
const LAUNCHED_KEY = 'privacityAlert';

interface PrivacyCampaignRecord {
  date: string;
  /** The customer has answered. */
  value: boolean;
  currentViews: number;
}

const recordDay = () => dayjs().format('DD/MM/YYYY');
const launchDay = () => dayjs().format('YYYY-MM-DD');

/** What keeps the pop-up from becoming a nuisance. */
@Injectable({ providedIn: 'root' })
export class PrivacyCampaignStorageProvider {
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly logs = inject(LogsProvider);

  /** Today's record: each day begins with a fresh one, as does a store that can't be read. */
  async getData(): Promise<PrivacyCampaignRecord> {
    const date = recordDay();
    const stored = await this.store.get<PrivacyCampaignRecord>(RECORD_KEY).catch(() => undefined);
    return stored?.date === date ? stored : { date, value: false, currentViews: 0 };
  }

  /** Nobody waits for it: at worst the pop-up shows once more. */
  setData(value: boolean, currentViews: number): void {
    this.store
      .set<PrivacyCampaignRecord>(RECORD_KEY, { date: recordDay(), value, currentViews })
      .catch(() => this.logs.warningLog('PrivacyCampaignStorageProvider', 'record not written'));
  }

  async setLauchedAlert(): Promise<void> {
    await this.store.set(LAUNCHED_KEY, { state: true, date: launchDay() });
  }

  /** Whether a customer who had refused was asked again on an earlier day. */
  async getLauchedAlertState(): Promise<boolean> {
    const launched = await this.store.get<{ date: string }>(LAUNCHED_KEY);
    return !!launched && launched.date !== launchDay();
  }
}
