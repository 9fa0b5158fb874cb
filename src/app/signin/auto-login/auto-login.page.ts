import { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, DestroyRef, OnInit, inject, input } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { Platform } from '@ionic/angular/platform';
import { environment } from '@env';
import { CmsPageId } from '@app/cms/cms-page-id';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectExitApp } from '@app/device/exit-app';
import { NetworkInfoProvider } from '@app/device/network/network-info.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { isUnanswered } from '@app/shell/http/refusal';
import { expiryOf } from '@app/shell/http/session-expiry';
import { injectLate } from '@app/shell/late-service';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { pause } from '@app/shell/pause';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginErrorCode, LoginRootModel } from '../identity/login-root.model';
import { LoginDataModel } from '../login-data/login-data.model';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { LoginProvider } from '../login.provider';
import { Maintenance } from '../maintenance';
import { LoginHub } from '../session/login-hub';
import { LoginSession } from '../session/login-session';
import { outageTextsOf } from '../session/outage-texts';
import { hideSplashScreen } from '../splash-screen';
import { StartRecords } from '../start-records.provider';
import { readSingleCookie } from './single-cookie';

const SETTLING_TIME = 3000;

/** The first thing that a signed-out customer sees, while it finds out how the session can begin. */
@Component({
  selector: 'page-auto-login',
  template: `
    <main class="auto-login">
      <img src="./assets/imgs/logo_brivona_blanco.png" width="588" height="126" alt="Brivona" />
    </main>
  `,
  styleUrl: './auto-login.page.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutoLoginPage implements OnInit {
  readonly pageId = input('');
  readonly activeCmsProfile = input<CmsProfile>();
  readonly activePhoneNumber = input('');

  private readonly stack = inject(IonNav);
  private readonly login = inject(LoginProvider);
  private readonly session = inject(LoginSession);
  private readonly storage = inject(LoginStorageProvider);
  private readonly records = inject(StartRecords);
  private readonly hub = inject(LoginHub);
  private readonly hubUsers = injectLate(() =>
    import('@app/credentials/credential/credential.provider').then((m) => m.CredentialProvider),
  );
  private readonly identity = injectLate(() =>
    import('../identity/authentication.provider').then((m) => m.AuthenticationProvider),
  );
  private readonly pages = inject(APP_PAGES);
  private readonly navigation = inject(NavigationProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly maintenance = inject(Maintenance);
  private readonly network = inject(NetworkInfoProvider);
  private readonly exitApp = injectExitApp();
  private readonly platform = inject(Platform);
  private readonly analytics = inject(Analytics);
  private readonly alerts = inject(AlertProvider);
  private readonly changes = inject(ChangesUnderWay);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    this.session.stack = this.stack;
    // Most likely the next page: its code loads while this one finds out.
    void this.pages.Login();
    void this.records.forgetPrivacyCampaign();
    this.deeplinks.setDeeplinkManually(this.pageId(), this.activeCmsProfile(), this.activePhoneNumber());
  }

  /** The page stack calls it and the next one. */
  ionViewWillEnter(): void {
    this.navigation.setCurrentCmsPageId(CmsPageId.AUTOLOGIN);
  }

  ionViewDidEnter(): void {
    void this.begin();
  }

  private async begin(): Promise<void> {
    const { manualSignIn } = this.login;
    // Going back from another page led here. The sign-in page leads on by itself, unless it comes to nothing.
    if (manualSignIn) return manualSignIn.catch(() => this.explain(0, outageTextsOf(this.config.getConfigModel())));
    if (await this.maintenance.isOn()) {
      void hideSplashScreen();
      return this.maintenance.showNotice(() => this.askHubOrCustomer());
    }
    if (environment.env.activateVrm) return this.askHubOrCustomer();
    if (!environment.env.identityAuthEnabled) return this.takeOverFromCookie();
    const stored = await this.storage.getLoginData().catch(() => undefined);
    if (stored) {
      void this.records.forgetLastRun();
      this.session.remembers ??= stored.autologin;
      if (!stored.autologin) this.forgetCustomer();
    }
    // A browser remembers who the customer is, but no password.
    if (!stored?.autologin || !stored.password || this.session.storedLoginFailed) return this.askHubOrCustomer();
    void hideSplashScreen();
    await this.signInOnline(stored);
  }

  /** All but their wish not to be remembered, which holds for the next start too. */
  private forgetCustomer(): void {
    this.storage.deleteAllStorage().catch(() => undefined);
    this.storage.setLoginData(new LoginDataModel()).catch(() => undefined);
  }

  private async signInOnline(stored: LoginDataModel, isRepeated = false): Promise<void> {
    if (this.network.getNetworkReachabilityStatus()) return this.signIn(stored, isRepeated);
    await this.config.whenReady();
    const { networkErrorTitle, networkErrorDescription, networkErrorRetry, networkErrorExit } =
      this.config.getConfigModel();
    this.alerts.presentConfirm(
      networkErrorTitle,
      networkErrorDescription,
      () => this.signInOnline(stored),
      networkErrorRetry,
      () => this.giveUp(),
      networkErrorExit,
    );
  }

  private async signIn(stored: LoginDataModel, isRepeated: boolean): Promise<void> {
    const { userId, password, loginType } = stored;
    try {
      await this.login.doLoginUser(userId, password, loginType, true, true);
    } catch (failure) {
      // The app may have started a moment before the phone's network works.
      if (!isRepeated && isUnanswered(failure)) {
        await pause(SETTLING_TIME);
        return this.destroyRef.destroyed ? undefined : this.signInOnline(stored, true);
      }
      const { code } = LoginRootModel.of(failure).loginError;
      this.session.storedLoginFailed = true;
      // Sent at each start, it would block the customer in the end.
      if (code === LoginErrorCode.INVALID_CREDENTIALS) this.storage.forgetPassword().catch(() => undefined);
      this.report(`ko_${code}`);
      return this.explain(code);
    }
    this.report('ok');
    await this.enter();
  }

  /** What it says takes the place of a notice about the session before: one is enough. */
  private async explain(code: number, texts?: [title: string, message: string]): Promise<void> {
    const isWeak = code === LoginErrorCode.WEAK_PASSWORD;
    // The sign-in page has its own words for that.
    if (isWeak) this.navigation.writeSharedNavParams(SharedNavParamKey.weakPassword, 'weakPassword');
    const { literalAutologinErrorTitle, literalAutologinErrorDescription } = this.config.getConfigModel();
    const [title, message] = texts ?? [literalAutologinErrorTitle, literalAutologinErrorDescription];
    this.session.notice = isWeak ? undefined : () => this.alerts.presentError(title, message);
    await this.goToLogin();
  }

  /** The login hub may have a session to take over; everywhere else the customer signs in on the app's own page. */
  private async askHubOrCustomer(): Promise<void> {
    if (!environment.env.browserMode || !environment.env.activateVrm) return this.openLoginPage();
    if (this.login.logout) {
      this.login.logout = false;
      return this.hub.openSignOut(environment.env.urlServer);
    }
    const isKnown = this.login.isCookies !== false;
    let user: { document: string } | undefined;
    try {
      user = isKnown ? await this.findHubUser() : undefined;
    } catch {
      return this.tellOfOutage();
    }
    if (!user) return this.goToLogin();
    await this.takeOverSession(user);
  }

  /** Rejects in an outage: a hub that knows the customer would send them back at once, and round and round. */
  private async findHubUser(): Promise<{ document: string } | undefined> {
    // Without a network, the notice that tells of it must be there.
    this.alerts.preload().catch(() => undefined);
    const [identity, hubUsers] = await Promise.all([this.identity(), this.hubUsers()]);
    const isSignOutDone = await identity.repeatSignOut();
    const user = await hubUsers.getUser().catch((failure: HttpErrorResponse) => {
      if (failure.status === 401 || expiryOf(failure.error)) return undefined;
      throw failure;
    });
    // The next person at the device must not go on with the session of somebody who has signed out.
    if (user && !isSignOutDone) throw new Error('still signed in');
    if (!user) await identity.forgetSignOut();
    return user;
  }

  private async tellOfOutage(): Promise<void> {
    await this.config.whenReady();
    const texts = this.config.getConfigModel();
    const [title, message] = this.network.getNetworkReachabilityStatus()
      ? outageTextsOf(texts)
      : [texts.networkErrorTitle, texts.networkErrorDescription];
    // Where it can't be drawn all the same, the next try comes by itself.
    await this.alerts.preload().catch(() => pause(SETTLING_TIME));
    await this.alerts.tell({ kind: 'error', title, message, button: texts.networkErrorRetry });
    if (!this.destroyRef.destroyed) await this.begin();
  }

  private async takeOverFromCookie(): Promise<void> {
    const document = readSingleCookie('brivona-document');
    if (!document) return this.askHubOrCustomer();
    await this.takeOverSession({ document });
  }

  private async takeOverSession(user: { document: string }): Promise<void> {
    await this.storage.forgetOtherVisitor(user.document);
    this.login.setCurrentLoginDataModel(user);
    try {
      await this.login.doLoginCustomerView();
    } catch {
      return this.alerts.presentError(...outageTextsOf(this.config.getConfigModel()), () => this.goToLogin());
    }
    await this.enter();
  }

  private async enter(): Promise<void> {
    // A link that arrived meanwhile may have put another page here, which then waited for the same sign-in.
    if (this.destroyRef.destroyed) return;
    await this.navigation.goToHomeOrDeeplinkPage(this.stack);
    this.tellOfSessionBefore(true);
  }

  private async goToLogin(): Promise<void> {
    if (!environment.env.activateVrm) return this.openLoginPage();
    // Nothing that the app remembers outlives the way to the hub: no answer to an order that still runs when another
    // window signs out, and no notice on screen when this page is entered twice.
    if (this.changes.any) await this.changes.allClosed();
    const cutOff = this.changes.takeCutOff();
    if (cutOff) void this.alerts.tell(cutOff);
    await this.alerts.currentAlertOverlay?.dismissed;
    this.hub.openSignIn();
  }

  private async openLoginPage(): Promise<void> {
    if (this.destroyRef.destroyed) return;
    await this.stack.setRoot(await this.pages.Login());
    this.tellOfSessionBefore(false);
    void this.login.preload();
  }

  /** Also when the phone has signed in again by itself: it would look as if nothing had been sent. */
  private tellOfSessionBefore(isBack: boolean): void {
    this.session.notice?.(isBack);
    this.session.notice = undefined;
    const cutOff = this.changes.takeCutOff();
    if (cutOff) void this.alerts.tell(cutOff);
  }

  private async giveUp(): Promise<void> {
    if (environment.env.browserMode || this.platform.is('ios')) return this.goToLogin();
    await this.exitApp();
  }

  private report(label: string): void {
    this.analytics.sendEventTrack('caja_logado', 'autologin', label);
  }
}
