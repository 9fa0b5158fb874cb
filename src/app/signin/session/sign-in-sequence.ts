import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { LineChooserProvider } from '@app/customer/active-line/line-chooser.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { DashboardProvider } from '@app/customer/dashboard/dashboard.provider';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { AnalyticsCustomer } from '@app/device/analytics/analytics-customer';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { SessionState } from '@app/shell/session/session-state';
import { AuthenticationProvider } from '../identity/authentication.provider';
import { LoginRootModel } from '../identity/login-root.model';
import { RiskSession } from '../identity/risk-session';
import { LoginDataModel } from '../login-data/login-data.model';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { FirstLine } from './first-line';
import { LoginSession } from './login-session';
import { NetworkLoss } from './network-loss';
import { OtherWindows } from './other-windows';
import { PlatformSession } from './platform-session';
import { SESSION_CATALOGUE } from './session-catalogue';
import { SessionCleaner } from './session-cleaner';
import { SESSION_PUSH } from './session-push';
import { SignInReports } from './sign-in-reports';
import { WayOut } from './way-out';

/**
 * The steps from a document and a password to a dashboard that can be shown. Whatever fails after the identity
 * service has agreed ends the session again.
 */
@Injectable({ providedIn: 'root' })
export class SignInSequence {
  private readonly session = inject(LoginSession);
  private readonly state = inject(SessionState);
  private readonly identity = inject(AuthenticationProvider);
  private readonly risk = inject(RiskSession);
  private readonly storage = inject(LoginStorageProvider);
  private readonly reports = inject(SignInReports);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly analyticsCustomer = inject(AnalyticsCustomer);
  private readonly firstLine = inject(FirstLine);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly lineChooser = inject(LineChooserProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly dashboard = inject(DashboardProvider);
  private readonly cleaner = inject(SessionCleaner);
  private readonly wayOut = inject(WayOut);
  private readonly platformSession = inject(PlatformSession);
  private readonly networkLoss = inject(NetworkLoss);
  private readonly otherWindows = inject(OtherWindows);
  private readonly push = inject(SESSION_PUSH, { optional: true });
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly bus = inject(EventBus);
  private readonly loading = inject(LoadingProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly logs = inject(LogsProvider);
  private readonly catalogue = inject(SESSION_CATALOGUE);
  /** What a former sign-in still brings does not count for the running one. */
  private attempt = 0;

  async signIn(
    typedId: string,
    password: string,
    loginType: LoginIdType,
    autologin: boolean,
    automatic: boolean,
  ): Promise<void> {
    const hasDashes = ![LoginIdType.NIF_NIE, LoginIdType.CIF].includes(loginType);
    const userId = hasDashes ? typedId : typedId.replaceAll('-', '');
    const idSession = await this.risk.getIdFor(userId);
    await this.identify(userId, password, loginType, idSession);

    const loginData = new LoginDataModel(userId, loginType, password, autologin, idSession);
    this.session.loginData = loginData;
    this.session.isCookies = true;
    this.state.document.set(userId);
    const isStored = automatic || this.isStored(loginData);
    if (!automatic) {
      await this.storage.forgetOtherCustomer(userId);
      this.storage.setLoginData(loginData).catch(() => undefined);
    }
    const loaded = this.loadCustomer();
    void this.reports.sendLogin(loginData, automatic);
    try {
      await loaded;
    } catch (failure) {
      // Nobody seems to be signed in, be it on a shop's tablet: the next start must not open the account by itself.
      if (!(await isStored)) this.storage.forgetPassword().catch(() => undefined);
      throw failure;
    }
  }

  async loadCustomer(): Promise<void> {
    const attempt = ++this.attempt;
    // A screen of the former session may have asked for its data once more: this customer must not get it.
    this.http.reset();
    this.customerView.clean();
    const { loginData } = this.session;
    this.otherWindows.tell(loginData.userId);
    if (loginData.loginType === LoginIdType.MSISDN) loginData.loginPhoneNumber = loginData.userId;
    const spinner = this.loading.createAndPresentLoadingSpinner(
      this.config.getConfigModel().literalLoadingLogin,
      environment.loadingSpinnerLoginProcessTimeout,
    );
    let fail = () => {};
    const failure = new Promise<never>((_, reject) => (fail = () => reject()));
    this.session.failSignIn = fail;
    // What the whole app does about an expiry may come too late: its code loads when it is first needed.
    this.bus.subscribe(AppEvents.loginCredentialsExpired, fail);
    try {
      await Promise.race([this.customerView.getData(loginData), failure]);
      this.takeOverCustomer(loginData);
      void this.loadCatalogue(attempt);
      await Promise.race([this.loadDashboard(attempt, loginData), failure]);
    } catch (failure) {
      this.logs.errorLog('SignInSequence', `customer's data KO ${String(failure ?? '')}`);
      this.attempt++;
      this.cleaner.clearAllUserSessionData();
      throw new LoginRootModel();
    } finally {
      this.bus.unsubscribe(AppEvents.loginCredentialsExpired, fail);
      this.session.failSignIn = undefined;
      this.loading.dismissLoadingSpinner(spinner);
    }
    this.beginSession();
  }

  /** The phone remembers this very password already, and has opened the account with it before. */
  private isStored({ userId, password }: LoginDataModel): Promise<boolean> {
    return this.storage.getLoginData().then(
      (stored) => stored.userId === userId && stored.password === password,
      () => false,
    );
  }

  private async identify(userId: string, password: string, type: LoginIdType, idSession: string): Promise<void> {
    const { literalLoginUser } = this.config.getConfigModel();
    const asked = this.identity.requestUserAuth(userId, password, type, idSession);
    const spinner = this.loading.createAndPresentLoadingSpinner(
      literalLoginUser,
      environment.loadingSpinnerLoginAuthTimeout,
    );
    try {
      await asked;
    } catch (answer) {
      this.reports.sendRefusal(LoginRootModel.of(answer).loginError);
      throw answer;
    } finally {
      this.loading.dismissLoadingSpinner(spinner);
    }
  }

  private takeOverCustomer({ loginType }: LoginDataModel): void {
    this.firstLine.activate();
    this.state.hasLines.set(this.customerView.getAppServices().length > 0);
    this.session.personalDataPhoneNumber = this.customerView.getCustomerPersonalData(loginType).phoneNumber;
    this.state.document.set(this.customerView.getDocIdWithoutDash(loginType));
    this.analyticsCustomer.id = this.customerView.getCustomerId();
    this.analyticsCustomer.type = this.customerView.getClientType();
    this.analyticsCustomer.mobileLines = this.customerView.getAppMobileLineServices().length;
  }

  /** Without a catalogue no session goes on, be it under way already. */
  private async loadCatalogue(attempt: number): Promise<void> {
    try {
      await (await this.catalogue()).getData();
    } catch {
      if (attempt !== this.attempt) return;
      if (this.session.failSignIn) this.session.failSignIn();
      else if (this.state.signedIn()) await this.wayOut.endBrokenSession();
    }
  }

  private async loadDashboard(attempt: number, { loginType }: LoginDataModel): Promise<void> {
    const document = this.customerView.getDocId(loginType);
    const segments = await this.segments.getAllCustomerSegmentsOrdered(document, this.activeUser.getPhoneNumber());
    if (attempt !== this.attempt) return;
    if (this.segments.hasCustomerBajaTarget(segments)) this.activeUser.updateCmsProfile(CmsProfile.BAJA);
    const [profile, phoneNumber] = [this.activeUser.getCmsProfile(), this.activeUser.getPhoneNumber()];
    this.dashboard.fetchFiguresAhead(profile, phoneNumber);
    await this.dashboard.getDashboard(profile, phoneNumber, segments);
  }

  private beginSession(): void {
    const { loginData, pageBefore } = this.session;
    const isTheirs = pageBefore?.userId
      ? pageBefore.userId === loginData.userId
      : this.lineChooser.isOwn(this.deeplinks.deeplinkPhoneNumber);
    // Nobody is led to the page of another customer, whose number it would tell.
    if (!isTheirs && pageBefore?.url === this.deeplinks.deeplinkUrl) this.deeplinks.cleanDeeplinkData();
    this.session.pageBefore = undefined;
    this.session.setUserLogged(true);
    if (environment.env.mobilePlatformLogin) this.platformSession.signIn();
    void this.push?.().then((push) => push.initializeNotificationsPush(this.session.personalDataPhoneNumber));
    this.networkLoss.watch();
  }
}
