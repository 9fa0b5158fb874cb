import { Injectable, inject } from '@angular/core';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { FormerAccount } from '@app/customer/baja-dashboard-selector/former-account';
import { CustomerViewRootModel } from '@app/customer/customer-view/customer-view.model';
import { DashboardProvider } from '@app/customer/dashboard/dashboard.provider';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { AnalyticsCustomer } from '@app/device/analytics/analytics-customer';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { MASSIVE_PROFILE_SERVICE_ID } from '@app/shell/http/resource-paths';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { SessionState } from '@app/shell/session/session-state';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { LoginDataModel } from '../login-data/login-data.model';
import { LoginStorageProvider } from '../login-data/login-storage.provider';
import { JwtTokenSecurityProvider } from '../tokens/jwt-token-security.provider';
import { SESSION_COOKIE } from '../tokens/session-cookie';
import { LoginSession } from './login-session';
import { NetworkLoss } from './network-loss';
import { OtherWindows } from './other-windows';
import { PlatformSession } from './platform-session';
import { SESSION_PUSH } from './session-push';

/** What the sign-in page itself reads of the screens before it. */
const readAtSignIn: string[] = [
  SharedNavParamKey.newPasswordUserId,
  SharedNavParamKey.changePasswordId,
  SharedNavParamKey.weakPassword,
];

/** Removes what the app knows of a customer. */
@Injectable({ providedIn: 'root' })
export class SessionCleaner {
  private readonly session = inject(LoginSession);
  private readonly state = inject(SessionState);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly dashboard = inject(DashboardProvider);
  private readonly sessionData = inject(SessionDataProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly formerAccount = inject(FormerAccount);
  private readonly analyticsCustomer = inject(AnalyticsCustomer);
  private readonly navigation = inject(NavigationProvider);
  private readonly bearerToken = inject(JwtTokenSecurityProvider);
  private readonly platformSession = inject(PlatformSession);
  private readonly networkLoss = inject(NetworkLoss);
  private readonly otherWindows = inject(OtherWindows);
  private readonly push = inject(SESSION_PUSH, { optional: true });
  private readonly toggles = inject(FeatureTogglesProvider);
  private readonly storage = inject(LoginStorageProvider);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly logs = inject(LogsProvider);

  /** Everything in memory. What the phone stores stays, so that the same customer can be signed in again. */
  clearAllUserSessionData(): void {
    this.http.cancelHttpSubscriptionContainsKey(MASSIVE_PROFILE_SERVICE_ID);
    this.http.reset();
    this.dashboard.clean();
    this.sessionData.cleanAllProvidersSessionData();
    // Cleaned, it stays readable for the screens of a running session. This one is over.
    this.sessionData.customerView.model = new CustomerViewRootModel();
    this.session.setUserLogged(false);
    this.networkLoss.stopWatching();
    this.platformSession.signOut();
    this.signOutOfPush();
    this.activeUser.resetActiveCustomerServiceModel();
    this.state.clear();
    this.analyticsCustomer.clear();
    this.bearerToken.setTokenJwt();
    this.navigation.deleteAllSharedNavParamsExcept(readAtSignIn);
    this.session.personalDataPhoneNumber = '';
    this.session.notice = undefined;
    this.session.loginData = new LoginDataModel();
  }

  /** For good: also what the phone stores. Rejects when some of that could not be removed. */
  async doLogout(): Promise<void> {
    this.http.cancelAllPendingHttpSubscriptions();
    if (this.toggles.featuresTogglesModel.notificacionesPush) this.signOutOfPush();
    // Links to the brand's other sites would go on signing the customer in.
    document.cookie = `${SESSION_COOKIE}=; max-age=0; path=/`;
    this.formerAccount.forget();
    this.session.remembers = undefined;
    try {
      await this.storage.deleteAllStorage();
    } finally {
      this.otherWindows.tell('');
      this.clearAllUserSessionData();
    }
    // The protected storage takes its time, in which the customer's screens may have stored something again.
    await this.store.deleteAllStorageDatabases();
  }

  private signOutOfPush(): void {
    this.push?.()
      .then((push) => push.logoutNotificationServer())
      .catch(() => this.logs.errorLog('SessionCleaner', 'push sign-out KO'));
  }
}
