import { Injectable, InjectionToken, inject } from '@angular/core';
import { Analytics } from '@app/shell/analytics/analytics';
import { LateService } from '@app/shell/late-service';
import { openExternally, openExternallyLater } from '@app/shell/native/system-browser';
import { PageStack } from '@app/shell/navigation/page-stack';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsLinkModel, CmsLinkType } from '../models/cms-link.model';
import { CmsPageModel } from '../models/cms-page.model';
import { ComingPages } from './coming-pages';
import { NavigationProvider } from './navigation.provider';

/** Signs the customer in on the brand's other sites; provided by the sign-in. */
export interface LinkTokens {
  /** The encrypted token of the running session; rejects when there is none to be had. */
  createToken(): Promise<string>;
}
export const LINK_TOKENS = new InjectionToken<LateService<LinkTokens>>('LinkTokens');

/** Stands in an address where the site expects the session's token, with or without a sign for the empty value. */
const TOKEN_MARK = 'tksso';

/** Follows the links that editors put into the CMS. */
@Injectable({ providedIn: 'root' })
export class LinkNavigationProvider {
  private readonly navigation = inject(NavigationProvider);
  private readonly coming = inject(ComingPages);
  private readonly analytics = inject(Analytics);
  private readonly linkTokens = inject(LINK_TOKENS, { optional: true });

  /**
   * Resolves with the page of an internal link. An external link leaves the app: its promise never settles,
   * so nothing happens that callers do once the new page is there.
   */
  navigateToLinkUrl(link: CmsLinkModel, stack: PageStack, sendAnalytics = true): Promise<CmsPageModel> {
    const followed = this.follow(link, stack);
    if (sendAnalytics) link.eventAnalytic.sendEvent(this.analytics);
    return followed;
  }

  navigateToPageId(
    profile: CmsProfile,
    phoneNumber: string,
    segments: string,
    pageId: string,
    stack: PageStack,
  ): Promise<CmsPageModel> {
    return this.navigation.goToCmsPageFromPageId(profile, phoneNumber, segments, pageId, stack);
  }

  private follow(link: CmsLinkModel, stack: PageStack): Promise<CmsPageModel> {
    if (link.type === CmsLinkType.INTERNAL) return this.navigation.goToCmsPageFromUrl(link.url, stack, link.line);
    if (link.type !== CmsLinkType.EXTERNAL) return Promise.reject(new Error('unknown kind of link'));
    if (link.url.includes(TOKEN_MARK)) void this.openSignedIn(link.url, stack);
    else openExternally(link.url);
    return new Promise(() => {});
  }

  private async openSignedIn(address: string, stack: PageStack): Promise<void> {
    const open = openExternallyLater();
    const coming = this.coming.add(stack);
    const signed = await this.sign(address);
    open(this.coming.remove(coming) ? signed : undefined);
  }

  private async sign(address: string): Promise<string> {
    try {
      const tokens = await this.linkTokens?.();
      if (!tokens) throw new Error('nobody signs links');
      // It may come encoded already.
      const token = encodeURIComponent(decodeURIComponent(await tokens.createToken()));
      return address.replace(new RegExp(`${TOKEN_MARK}=?`, 'g'), () => `${TOKEN_MARK}=${token}`);
    } catch {
      return address.replace('por-ser-cliente', 'clientes/por-ser-cliente').replace(`${TOKEN_MARK}=&`, '');
    }
  }
}
