import { Injectable, inject } from '@angular/core';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';

const KEY = 'nodrevo-tdi-reset-time';
const MINUTE = 60000;

/** When a line's router was last reset from afar. It needs some minutes before it can be tested again. */
@Injectable({ providedIn: 'root' })
export class LastReset {
  private readonly store = inject(LocalStoreUtilsProvider);

  async note(phoneNumber: string): Promise<void> {
    await this.store.set(KEY + phoneNumber, new Date().toString()).catch(() => undefined);
  }

  /** Never where the moment or the minutes can't be read. */
  async isWithin(minutes: number, phoneNumber: string): Promise<boolean> {
    const moment = await this.store.get<string>(KEY + phoneNumber).catch(() => undefined);
    return Date.now() - Date.parse(moment ?? '') < minutes * MINUTE;
  }
}
