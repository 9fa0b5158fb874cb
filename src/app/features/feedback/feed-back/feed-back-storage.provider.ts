import { Injectable, inject } from '@angular/core';
import { readCommaList } from '@app/shell/json/read-json';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';

const KEY_STORAGE = 'listPageIdActiveFeedBack';

/** The pages that the customer has rated, until they sign out. A store that fails only makes us ask again. */
@Injectable({ providedIn: 'root' })
export class FeedBackStorageProvider {
  private readonly store = inject(LocalStoreUtilsProvider);

  async hasStorage(pageId: string): Promise<boolean> {
    return (await this.read()).includes(pageId);
  }

  async saveStorage(pageId: string): Promise<void> {
    const pageIds = await this.read();
    if (!pageIds.includes(pageId))
      await this.store.set(KEY_STORAGE, [...pageIds, pageId].join()).catch(() => undefined);
  }

  private async read(): Promise<string[]> {
    const stored = await this.store.get(KEY_STORAGE).catch(() => '');
    return readCommaList(stored);
  }
}
