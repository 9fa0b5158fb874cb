import { Injectable, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { PageStack } from '@app/shell/navigation/page-stack';
import { LineOnScreen, SessionState } from '@app/shell/session/session-state';
import { LoginDataModel } from '../login-data/login-data.model';

/** What the steps of signing in and out share. The rest of the app reads it through `LoginProvider`. */
@Injectable({ providedIn: 'root' })
export class LoginSession {
  private readonly state = inject(SessionState);
  private readonly bus = inject(EventBus);

  loginData = new LoginDataModel();
  personalDataPhoneNumber = '';
  /** Whether the identity service knows this app; undefined until it was asked. */
  isCookies?: boolean;
  /** The customer has just signed out: the login hub must not sign them in again by itself. */
  logout = false;
  /** The stored password has failed: it isn't sent again until the next start, or after the next session. */
  storedLoginFailed = false;
  /** Whether the sign-in page proposes to remember the customer: as they left it, until they sign out. */
  remembers?: boolean;
  /** The app's own page stack, on which every session begins and ends. */
  stack?: PageStack;
  /** With which line the customer left off when their session expired: a phone goes on with it. */
  lineBefore?: { userId: string; line: LineOnScreen };
  /** The page that waits since their session expired, or since a reload, before which anybody may have opened it. */
  pageBefore?: { userId?: string; url: string };
  /** Ends a sign-in that is loading the customer's data as a failed one; there only while it does. */
  failSignIn?: () => void;
  /** Tells why the session before has ended: on the sign-in page or, where the phone signs in by itself, after that. */
  notice?: (isBack: boolean) => void;

  setUserLogged(signedIn: boolean): void {
    if (signedIn === this.state.signedIn()) return;
    if (signedIn) this.storedLoginFailed = false;
    this.state.signedIn.set(signedIn);
    this.bus.publish(AppEvents.changeSideMenuMode, signedIn);
  }
}
