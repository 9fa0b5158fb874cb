import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';
import { PageStack } from '@app/shell/navigation/page-stack';

/** Push messages, as far as a session has to do with them. */
export interface SessionPush {
  /** On which stack a tapped message opens its page. */
  setNavCtrl(stack: PageStack): void;
  /** Registers the phone for the messages of a line; nothing happens without a number. */
  initializeNotificationsPush(phoneNumber: string): void;
  /** Forgets the customer's messages and ends the registration. */
  logoutNotificationServer(): Promise<void>;
}

export const SESSION_PUSH = new InjectionToken<LateService<SessionPush>>('SessionPush');
