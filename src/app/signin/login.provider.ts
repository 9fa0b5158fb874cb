import { Injectable, inject } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { validateCif, validateNifNieCif } from '@app/shell/format/documents';
import { injectLate } from '@app/shell/late-service';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { SessionState } from '@app/shell/session/session-state';
import { LoginRootModel } from './identity/login-root.model';
import { LoginDataModel } from './login-data/login-data.model';
import { LoginHub } from './session/login-hub';
import { LoginSession } from './session/login-session';
import { PlatformSession } from './session/platform-session';

/**
 * Signs customers in and out, and knows who is signed in. The steps themselves load when they are first
 * needed: the sign-in page comes up without them.
 */
@Injectable({ providedIn: 'root' })
export class LoginProvider {
  private readonly session = inject(LoginSession);
  private readonly state = inject(SessionState);
  private readonly platformSession = inject(PlatformSession);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly logs = inject(LogsProvider);
  private readonly signIn = injectLate(() => import('./session/sign-in-sequence').then((m) => m.SignInSequence));
  private readonly cleaner = injectLate(() => import('./session/session-cleaner').then((m) => m.SessionCleaner));
  private readonly nextScreens = injectLate(() => import('./session/next-screens').then((m) => m.NextScreens));
  private readonly wayOut = injectLate(() => import('./session/way-out').then((m) => m.WayOut));

  private silentSignIn?: Promise<void>;
  /** The customer's own sign-in, while it runs. The page on which it began leads on from there. */
  manualSignIn?: Promise<void>;

  constructor() {
    const hub = inject(LoginHub);
    inject(EventBus).subscribe(AppEvents.expiredGetUser, () => hub.openSignIn());
  }

  // Signing in

  /**
   * The whole sign-in, up to a dashboard that can be shown. Rejects with a `LoginRootModel`. The password
   * comes in base64; an automatic sign-in is one with stored login data.
   */
  doLoginUser(
    userId: string,
    password: string,
    loginType: LoginIdType,
    autologin: boolean,
    automatic: boolean,
  ): Promise<void> {
    const steps = async () => (await this.signIn()).signIn(userId, password, loginType, autologin, automatic);
    if (automatic) return this.runOnce(steps);
    this.manualSignIn = this.run(steps).finally(() => (this.manualSignIn = undefined));
    return this.manualSignIn;
  }

  /** The same for a customer whom the identity service knows already: see `setCurrentLoginDataModel`. */
  doLoginCustomerView(): Promise<void> {
    return this.runOnce(async () => (await this.signIn()).loadCustomer());
  }

  /** Takes over the customer that the login hub or the browser names. */
  setCurrentLoginDataModel(user?: { document: string } | null): void {
    if (!user) return;
    const { document } = user;
    const personal = validateNifNieCif(document) ? LoginIdType.NIF_NIE : LoginIdType.PASSPORT;
    this.session.loginData = new LoginDataModel(document, validateCif(document) ? LoginIdType.CIF : personal);
    this.session.isCookies = true;
    this.state.document.set(document);
  }

  /** Fetches the code of the sign-in, and of what comes after it, ahead of the customer's tap. */
  async preload(): Promise<void> {
    await this.signIn().catch(() => undefined);
    await this.nextScreens().then(
      (screens) => screens.preload(),
      () => undefined,
    );
    // Customers may sign out when the network is gone.
    await this.wayOut().catch(() => undefined);
    await this.config.preload();
  }

  setMobileFirstSdkReady(): void {
    this.platformSession.setReady();
  }

  // Signing out

  /** Ends the session, leaves nothing of the customer in the app, and returns to the sign-in. */
  async appLogout(stack: PageStack): Promise<void> {
    await (await this.wayOut()).appLogout(stack);
  }

  /** Rejects when the phone kept some of the customer's data; the session is over in any case. */
  async doLogout(): Promise<void> {
    await (await this.cleaner()).doLogout();
  }

  async clearAllUserSessionData(): Promise<void> {
    (await this.cleaner()).clearAllUserSessionData();
  }

  /**
   * The backend no longer knows the session. Several answers may say so, and the first one counts. During a
   * sign-in it is that sign-in which has failed; it must not start the next one by itself.
   */
  resetAppForCredentialsExpiration(stack: PageStack): void {
    this.session.isCookies = false;
    if (this.session.failSignIn) return this.session.failSignIn();
    if (!this.isUserLogged()) return;
    this.setUserLogged(false);
    void this.wayOut().then((steps) => steps.returnAfterExpiry(stack));
  }

  // Who is signed in

  getLoginDataModel(): LoginDataModel {
    return this.session.loginData;
  }

  getLoginType(): LoginIdType {
    return this.session.loginData.loginType;
  }

  getLoginPhoneNumber(): string {
    return this.session.loginData.loginPhoneNumber;
  }

  getPersonalDataPhoneNumber(): string {
    return this.session.personalDataPhoneNumber;
  }

  setPersonalDataPhoneNumber(phoneNumber: string): void {
    this.session.personalDataPhoneNumber = phoneNumber;
  }

  isUserLogged(): boolean {
    return this.state.signedIn();
  }

  get isSigningIn(): boolean {
    return !!(this.silentSignIn ?? this.manualSignIn);
  }

  setUserLogged(signedIn: boolean): void {
    this.session.setUserLogged(signedIn);
  }

  /** False once the session has expired: the login hub is then not asked who the customer is. */
  get isCookies(): boolean | undefined {
    return this.session.isCookies;
  }

  set isCookies(known: boolean | undefined) {
    this.session.isCookies = known;
  }

  /** The customer has just signed out: the login hub must not sign them in again by itself. */
  get logout(): boolean {
    return this.session.logout;
  }

  set logout(signedOut: boolean) {
    this.session.logout = signedOut;
  }

  /** A sign-in without the customer's hand may be asked for again while it runs: there is only one. */
  private runOnce(steps: () => Promise<void>): Promise<void> {
    void this.preload();
    this.silentSignIn ??= this.run(steps).finally(() => (this.silentSignIn = undefined));
    return this.silentSignIn;
  }

  /** Callers know one kind of failure; code that does not load, for want of a network, is one of them. */
  private async run(steps: () => Promise<void>): Promise<void> {
    try {
      await steps();
    } catch (failure) {
      if (failure instanceof LoginRootModel) throw failure;
      this.logs.errorLog('LoginProvider', `sign-in KO: ${String(failure)}`);
      throw new LoginRootModel();
    }
  }
}
