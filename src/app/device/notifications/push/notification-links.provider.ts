import { Injectable, inject } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { SessionState } from '@app/shell/session/session-state';
import { readNotificationLink } from './notification-link';

/** Some page ids stand for a link of the global configuration. */
function linkNameOf(pageId: string): string | undefined {
  if (!pageId || pageId.toLowerCase() === 'app') return 'default';
  return pageId === 'watson' ? pageId : undefined;
}

/** Opens the pages that messages lead to. */
@Injectable({ providedIn: 'root' })
export class NotificationLinksProvider {
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly links = inject(LinkNavigationProvider);
  private readonly session = inject(SessionState);
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly analytics = inject(Analytics);
  private readonly logs = inject(LogsProvider);

  /** Never rejects: without its page a message leaves the customer where they are. */
  async translateDeeplinkFromUrlAndNavigate(link: string, isPush: boolean, stack: PageStack): Promise<void> {
    const { pageId, profile, phoneNumber } = readNotificationLink(link);
    if (isPush) {
      // The session's end closes the question too, and the message waits for the customer.
      if (!(await this.leaveQuestion.mayLeave()) && this.session.signedIn()) return;
      this.navigation.uncoverPages();
      // The page on which a session expired gives way to the one that the customer has asked for since.
      this.deeplinks.cleanDeeplinkData();
    }
    // The page of one kind of line must not show the data of another.
    const isForOther = phoneNumber || (profile && profile !== this.session.activeLine().profile);
    const found = isForOther ? await this.deeplinks.findCustomerLine({ profile, phoneNumber }) : undefined;
    const name = linkNameOf(pageId);
    // The session has ended meanwhile: the page waits for the customer, like that of any other link.
    if (!name && !this.session.signedIn()) return this.deeplinks.setDeeplinkManually(pageId, profile, phoneNumber);
    try {
      if (name) return await this.followNamedLink(name, stack);
      this.analytics.sendEventTrack(isPush ? 'push' : 'notificaciones', pageId, '');
      const line = found ?? this.session.activeLine();
      // Without the line that it names, the page is for the kind of line that it shows.
      const kind = found && profile;
      // Anybody can make a link look like that of a push message.
      if (isPush) await this.navigation.goToCmsPageFromOutside(pageId, stack, line, kind);
      else
        await this.navigation.goToCmsPageFromPageId(
          kind ?? line.profile,
          line.phoneNumber,
          this.session.segments(),
          pageId,
          stack,
          line,
        );
      if (!found) await this.deeplinks.tellOfOthers(phoneNumber, pageId);
    } catch {
      this.logs.errorLog('NotificationLinksProvider', `page of a message KO: ${pageId}`);
    }
  }

  private async followNamedLink(name: string, stack: PageStack): Promise<void> {
    const link = this.config.getPushNotificationsLinksCmsModel().getLinkById(name);
    if (link) await this.links.navigateToLinkUrl(link, stack);
  }
}
