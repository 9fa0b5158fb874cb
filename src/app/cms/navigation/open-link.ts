import { inject } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { environment } from '@env';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsLinkModel } from '../models/cms-link.model';
import { LinkNavigationProvider } from './link-navigation.provider';
import { NavigationProvider } from './navigation.provider';
import { injectShareLink } from './sharing';

export type OpenLink = (link: CmsLinkModel, params?: Record<string, unknown>) => Promise<boolean>;

/**
 * What a tap on a link of the CMS does, from the page around the block: opens its page, leaves the app for another
 * site, or shares the link where the editor wants that.
 *
 * ```ts
 * protected readonly openLink = injectOpenLink();
 * // <button class="button" type="button" (click)="openLink(cms.routerLink)">
 * ```
 *
 * `params` are for the page that opens, which finds them among the shared navigation parameters. Tells whether
 * a page has opened and never rejects: the customer has read of a failure by then. Nothing comes after a link that
 * leaves the app.
 */
export function injectOpenLink(): OpenLink {
  const stack = inject(IonNav);
  const links = inject(LinkNavigationProvider);
  const navigation = inject(NavigationProvider);
  const logs = inject(LogsProvider);
  const share = injectShareLink();
  return async (link, params = {}) => {
    if (link.share && !environment.env.browserMode) {
      await share(link, link.title);
      return false;
    }
    try {
      await links.navigateToLinkUrl(link, stack);
    } catch {
      logs.errorLog('openLink', `KO: ${link.url}`);
      return false;
    }
    for (const [key, value] of Object.entries(params)) navigation.writeSharedNavParams(key, value);
    return true;
  };
}
