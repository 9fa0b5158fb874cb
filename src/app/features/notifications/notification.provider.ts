import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { NotificationInbox } from '@app/customer/line-selector/unread-messages';
import { NotificationMessagesRootModel } from '@app/device/notifications/messages/notification-messages.model';
import { NotificationDataProvider } from '@app/device/notifications/messages/notification.data-provider';
import { NotificationLinksProvider } from '@app/device/notifications/push/notification-links.provider';
import { PushNotificationsDataProvider } from '@app/device/notifications/push/push-notifications.data-provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { SessionPush } from '@app/signin/session/session-push';
import { JwtTokenSecurityProvider } from '@app/signin/tokens/jwt-token-security.provider';

/** Push messages and the inbox, for the rest of the app. */
@Injectable({ providedIn: 'root' })
export class NotificationProvider implements SessionPush, NotificationInbox {
  private readonly push = inject(PushNotificationsDataProvider);
  private readonly messages = inject(NotificationDataProvider);
  private readonly links = inject(NotificationLinksProvider);
  private readonly tokens = inject(JwtTokenSecurityProvider);

  setNavCtrl(stack: PageStack): void {
    this.push.setNavCtrl(stack);
  }

  initializeNotificationsPush(phoneNumber: string): void {
    if (!environment.env.browserMode) void this.push.initializeNotificationsPush(phoneNumber);
  }

  async logoutNotificationServer(): Promise<void> {
    this.cleanAllGet();
    if (!environment.env.browserMode) this.push.logout();
  }

  async getLastNotifications(phoneNumber: string, documentId: string): Promise<NotificationMessagesRootModel> {
    if (!phoneNumber) return new NotificationMessagesRootModel();
    await this.tokens.renewTokenJwt(documentId);
    return this.messages.doGetDataRequest(phoneNumber, documentId, this.tokens.getTokenJwt());
  }

  readNotification(phoneNumber: string, messageId: string): Promise<void> {
    return this.messages.doPostReadDataRequest(phoneNumber, messageId);
  }

  /** Opens the page that a message of the inbox leads to. */
  goLinkNotification(link: string, stack: PageStack): Promise<void> {
    return this.links.translateDeeplinkFromUrlAndNavigate(link, false, stack);
  }

  /** The next request asks the backend again. */
  cleanAllGet(): void {
    this.messages.cleanAll();
  }
}
