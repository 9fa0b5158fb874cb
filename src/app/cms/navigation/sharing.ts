import { InjectionToken, inject } from '@angular/core';
import { environment } from '@env';
import { LateService } from '@app/shell/late-service';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsLinkModel } from '../models/cms-link.model';

/** Shares an address with other people; provided by the device services. */
interface Sharing {
  selectedSocialNetwork(network: string, url: string, title: string): unknown;
}
export const SHARING = new InjectionToken<LateService<Sharing>>('Sharing');

/** A browser has nothing to share with: a link that is there to be shared does not show. */
export const isOnlyForPhones = (link: CmsLinkModel): boolean => link.share && environment.env.browserMode;

export function injectShareLink(): (link: CmsLinkModel, message: string) => Promise<void> {
  const sharing = inject(SHARING, { optional: true });
  const logs = inject(LogsProvider);
  return async (link, message) => {
    try {
      await (await sharing?.())?.selectedSocialNetwork(link.rrss, link.url, message);
    } catch {
      logs.errorLog('shareLink', 'KO');
    }
  };
}
