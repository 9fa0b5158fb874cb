import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';

/** Push messages, as far as a session has to do with them. */
export interface SessionPush {
  /** Registers the phone for the messages of a line; nothing happens without a number, nor in a browser. */
  initializeNotificationsPush(phoneNumber: string): void;
  /** Forgets the customer's messages and ends the registration. */
  logoutNotificationServer(): Promise<void>;
}

export const SESSION_PUSH = new InjectionToken<LateService<SessionPush>>('SessionPush');
