import { InjectionToken } from '@angular/core';
import type { NotificationMessagesRootModel } from '@app/device/notifications/messages/notification-messages.model';
import type { LateService } from '@app/shell/late-service';

/** The customer's messages, as far as the bell has to do with them. */
export interface NotificationInbox {
  getLastNotifications(phoneNumber: string, documentId: string): Promise<NotificationMessagesRootModel | undefined>;
  cleanAllGet(): void;
}
export const NOTIFICATION_INBOX = new InjectionToken<LateService<NotificationInbox>>('NotificationInbox');
