import { Injectable, inject } from '@angular/core';
import { readList, readNumber, readText } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';

const VIEWS_KEY = 'campaingviews_';
const LOG_TAG = 'HistoricalCampaignProvider: ';

/** One campaign's record, as the local store keeps it. */
interface CampaignViewsModel {
  campaingCmsId: string;
  currentViews: number;
}

/** Counts how often each campaign was shown since the app started. */
@Injectable({ providedIn: 'root' })
export class HistoricalCampaignProvider {
  private readonly store = inject(LocalStoreUtilsProvider).getStorage();
  private readonly logs = inject(LogsProvider);
  private last: Promise<unknown> = Promise.resolve();

  /** Views so far; 0 when they cannot be read. */
  async getCampaingViews(campaignCid: string): Promise<number> {
    try {
      return (await this.inTurn(() => this.readViews())).get(campaignCid) ?? 0;
    } catch {
      return 0;
    }
  }

  /** Rejects when the earlier views cannot be read: such a campaign would never reach its limit. */
  addCampaingVisualization(campaignCid: string): Promise<void> {
    return this.inTurn(async () => {
      const views = await this.readViews();
      views.set(campaignCid, (views.get(campaignCid) ?? 0) + 1);
      const records = Array.from(views, ([campaingCmsId, currentViews]): CampaignViewsModel => ({
        campaingCmsId,
        currentViews,
      }));
      await this.store.set(VIEWS_KEY, records).catch(() => this.logs.errorLog(LOG_TAG, 'views not stored'));
    });
  }

  /** Forgets all views; start-up calls it and does not wait. */
  resetCampaingStoredViewsAtNewCustomerSession(): void {
    this.inTurn(() => this.store.remove(VIEWS_KEY)).catch(() => this.logs.errorLog(LOG_TAG, 'views not removed'));
  }

  private async readViews(): Promise<Map<string, number>> {
    const records = await this.store.get(VIEWS_KEY);
    return new Map(readList(records, (record) => [readText(record.campaingCmsId), readNumber(record.currentViews)]));
  }

  /** One access after the other: each works on what the one before it has stored. */
  private inTurn<T>(work: () => Promise<T>): Promise<T> {
    const result = this.last.then(work);
    this.last = result.catch(() => undefined);
    return result;
  }
}
