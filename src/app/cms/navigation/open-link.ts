import { inject } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { GivenParam } from '@app/shell/navigation/nav-param';
import { CmsLinkModel } from '../models/cms-link.model';
import { LinkNavigationProvider } from './link-navigation.provider';
import { NavigationProvider } from './navigation.provider';

type OpenLink = (link: CmsLinkModel, ...params: GivenParam[]) => Promise<boolean>;

/**
 * What a tap on a link of the CMS does, from the page around the block: opens its page, or leaves the app for
 * another site. Only link rows and banners share a link that is marked for it.
 *
 * ```ts
 * protected readonly openLink = injectOpenLink();
 * // <button class="button" type="button" (click)="openLink(cms.routerLink)">
 * ```
 *
 * `params`, each made by `give`, are for the page that opens, which takes them by `injectPageParam`. Tells whether
 * a page has opened and never rejects: the customer has read of a failure by then. Nothing comes after a link that
 * leaves the app.
 */
export function injectOpenLink(): OpenLink {
  const stack = inject(IonNav);
  const links = inject(LinkNavigationProvider);
  const navigation = inject(NavigationProvider);
  const logs = inject(LogsProvider);
  return async (link, ...params) => {
    try {
      await links.navigateToLinkUrl(link, stack);
    } catch {
      logs.errorLog('openLink', `KO: ${link.url}`);
      return false;
    }
    for (const [key, value] of params) navigation.writeSharedNavParams(key, value);
    return true;
  };
}
