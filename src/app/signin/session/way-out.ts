import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { Flows } from '@app/cms/flow/flow';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { LongAbsence } from '@app/customer/session-data/long-absence';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PageAddress } from '@app/shell/navigation/page-address';
import { PageStack, lastBeginning, pagesOf } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { SessionState } from '@app/shell/session/session-state';
import { AuthenticationProvider } from '../identity/authentication.provider';
import { LoginHub } from './login-hub';
import { LoginSession } from './login-session';
import { SessionCleaner } from './session-cleaner';

const EXPIRED = 'Tu sesión ha caducado. Entra de nuevo para seguir.';
const BEGINS_ANEW = 'Tu sesión ha caducado y hemos vuelto a entrar. Lo que tenías a medias empieza de nuevo.';
const TIME_TO_READ = 8000;

/** Brings the customer from wherever they are back to the sign-in, for each way in which a session ends. */
@Injectable({ providedIn: 'root' })
export class WayOut {
  private readonly cleaner = inject(SessionCleaner);
  private readonly session = inject(LoginSession);
  private readonly state = inject(SessionState);
  private readonly hub = inject(LoginHub);
  private readonly identity = inject(AuthenticationProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly absence = inject(LongAbsence);
  private readonly flows = inject(Flows);
  private readonly address = inject(PageAddress);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly modals = inject(ModalProvider);
  private readonly toasts = inject(ToastProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);

  async appLogout(stack: PageStack): Promise<void> {
    const spinner = this.loading.createAndPresentLoadingSpinner(this.config.getConfigModel().literalLogoutSpinner);
    this.bus.unsubscribe(AppEvents.expiredGetUser);
    try {
      await this.cleaner.doLogout();
      this.session.logout = true;
    } catch {
      // The session is over all the same, and its pages would only fail from now on.
      this.logs.errorLog('WayOut', 'appLogout KO');
    }
    await this.leave(stack).finally(() => this.loading.dismissLoadingSpinner(spinner));
  }

  /** The customer comes back to the page on which the session was found to have expired. */
  async returnAfterExpiry(stack: PageStack): Promise<void> {
    const hasTyped = this.absence.hasUnsentText;
    // Nothing opens a modal's page again, such as that of a payment. A mere question or notice has no page.
    const isOnModalPage = this.modals.modalStack.some(({ data }) => data[NavigationProvider.cmsPageId]);
    // A page that was on its way comes instead, unless it may have been the next step.
    const isLedOn = this.deeplinks.checkInitializedFromDeeplink() && !(this.flows.any && this.deeplinks.isFromInside);
    const isOnStep = isLedOn ? this.flows.any : await this.notePage(stack);
    const lineBefore = {
      userId: this.session.loginData.userId,
      line: this.state.comingLine ?? this.state.activeLine(),
    };
    this.cleaner.clearAllUserSessionData();
    this.session.lineBefore = lineBefore;
    this.session.pageBefore = { userId: lineBefore.userId, url: this.deeplinks.deeplinkUrl };
    this.session.notice = (isBack) => {
      if (isBack && !isOnStep && !isOnModalPage && !hasTyped) return;
      void this.toasts.presentToast(isBack ? BEGINS_ANEW : EXPIRED, 'bottom', '', false, '', true, TIME_TO_READ);
    };
    this.navigation.uncoverPages();
    await this.navigation.goToHomeOrDeeplinkPage(stack);
  }

  /** A step could not open again without the one before. Tells whether the customer was on one. */
  private async notePage(stack: PageStack): Promise<boolean> {
    const [, ...pages] = await pagesOf(stack);
    const page = lastBeginning(pages);
    if (page?.element?.dataset['address']) this.deeplinks.recordAddress(page.element.dataset['address']);
    return page !== pages.at(-1);
  }

  /** A session that had begun turns out to lack something that all its pages need. */
  async endBrokenSession(): Promise<void> {
    this.cleaner.clearAllUserSessionData();
    // The phone would only begin the same session again.
    this.session.storedLoginFailed = true;
    this.navigation.uncoverPages();
    const { literalAutologinErrorTitle, literalAutologinErrorDescription } = this.config.getConfigModel();
    this.session.notice = () => this.alerts.presentError(literalAutologinErrorTitle, literalAutologinErrorDescription);
    if (this.session.stack) await this.navigation.goToHome(this.session.stack);
  }

  private async leave(stack: PageStack): Promise<void> {
    const { browserMode, activateVrm, identityAuthEnabled, vrm, urlServer } = environment.env;
    if (activateVrm || !identityAuthEnabled) {
      // Unless the session is seen to end, the app itself comes next: it asks again before anybody signs in at the hub.
      const isHubNext = activateVrm && (!browserMode || (await this.identity.signOut()));
      return this.hub.openSignOut(isHubNext ? vrm : urlServer);
    }
    void this.identity.signOut();
    await this.navigation.goToHome(stack);
    // The address of a page ends in the number of the customer's line.
    await this.address.show(`#/Home/${this.utils.getPageIdDashboard()}`, 0);
  }
}
