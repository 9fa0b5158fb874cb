import { Injectable, inject } from '@angular/core';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';

/** Records of other features that count for one run of the app, or one visit, and end at the sign-in. */
@Injectable({ providedIn: 'root' })
export class StartRecords {
  private readonly store = inject(LocalStoreUtilsProvider);

  /** The privacy campaign may be shown anew. */
  forgetPrivacyCampaign(): Promise<void> {
    return this.remove((key) => key.includes('PrivacyCampaignKey'));
  }

  /** How often the notice of a high bill was shown, and the talk with the assistant. */
  forgetLastRun(): Promise<void> {
    return this.remove((key) => ['nbaExcessModalOpenTimes', 'contextRaw'].includes(key));
  }

  private async remove(isMeant: (key: string) => boolean): Promise<void> {
    const keys = await this.store.keys().catch((): string[] => []);
    await Promise.allSettled(keys.filter(isMeant).map((key) => this.store.remove(key)));
  }
}
