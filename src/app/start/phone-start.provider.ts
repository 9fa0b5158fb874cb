import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { CmsPageId } from '@app/cms/cms-page-id';
import { Flows } from '@app/cms/flow/flow';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { DeviceInfoProvider } from '@app/device/device-info/device-info.provider';
import { NetworkInfoProvider } from '@app/device/network/network-info.provider';
import { PushNotificationsDataProvider } from '@app/device/notifications/push/push-notifications.data-provider';
import { CheckPermissionProvider } from '@app/device/permissions/check-permission.provider';
import { DevicePermission } from '@app/device/permissions/device-permission';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { DeeplinksNativeProvider } from '@app/shell/deep-links/deeplinks-native.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { PageStack, lastBeginning, pagesOf } from '@app/shell/navigation/page-stack';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { pause } from '@app/shell/pause';
import { WlConnectionProvider } from '@app/shell/platform-client/wl-connection.provider';
import { SessionState, isSameLine } from '@app/shell/session/session-state';
import { within } from '@app/shell/within';
import { LoginProvider } from '@app/signin/login.provider';
import { LoginSession } from '@app/signin/session/login-session';
import { BackNavigationProvider } from './back-navigation.provider';

const LONGEST_STEP = 1000;
const NEXT_LOOK = 1000;
/** What may stand above a page, and be about something that was begun or has to be read. */
const OVERLAYS = 'ion-modal, ion-alert, ion-popover, ion-toast, ion-app dialog[open]';

/** What only the phone app sets up: its plugins, its buttons, and its going away and coming back. */
@Injectable({ providedIn: 'root' })
export class PhoneStartProvider {
  private readonly platform = inject(Platform);
  private readonly login = inject(LoginProvider);
  private readonly session = inject(LoginSession);
  private readonly platformClient = inject(WlConnectionProvider);
  private readonly device = inject(DeviceInfoProvider);
  private readonly network = inject(NetworkInfoProvider);
  private readonly permissions = inject(CheckPermissionProvider);
  private readonly push = inject(PushNotificationsDataProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly nativeLinks = inject(DeeplinksNativeProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly backNavigation = inject(BackNavigationProvider);
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly alerts = inject(AlertProvider);
  private readonly changes = inject(ChangesUnderWay);
  private readonly flows = inject(Flows);
  private readonly state = inject(SessionState);
  private readonly bus = inject(EventBus);
  /** The first control that the customer has filled in of those that are still there. */
  private filledIn?: Node;
  private isUpdated = false;

  initializeAppModeConfig(stack: PageStack): void {
    // Before the phone hands over the link of a message that started the app.
    this.push.setNavCtrl(stack);
    document.addEventListener(AppEvents.mfpready, () => this.login.setMobileFirstSdkReady());
    document.addEventListener(
      AppEvents.mfpduevent,
      (event) => void this.onDirectUpdate((event as CustomEvent).detail, stack),
    );
    document.addEventListener('input', ({ target }) => {
      if (!this.filledIn?.isConnected) this.filledIn = target as Node;
    });
    this.device.setAppInit(true);
    this.nativeLinks.initDeepLinksPlugin(() => void this.followLink(stack));
    void this.device.setDeviceInfoFromPlugin();
    void this.styleBars();
    this.network.udpateNetworkInfo();
    this.network.setNativeNetworkListeners();
    this.listenToBackKey(stack);
    this.registerNativeLifecyleEvents();
    if (!this.platform.is('ios'))
      void this.permissions.requestPermissionsInitial([DevicePermission.CONTACTS, DevicePermission.NOTIFICATION]);
  }

  /**
   * The framework itself would hear the key only after the first idle moment, seconds after the start of a slow phone.
   * Nor does it ever settle a step back from a page that was leaving already.
   */
  private listenToBackKey(stack: PageStack): void {
    let isBusy = false;
    document.addEventListener('backbutton', () => {
      if (isBusy) return;
      isBusy = true;
      void within(LONGEST_STEP, this.backNavigation.onAndroidBackButtonPressed(stack))
        .catch(() => undefined)
        .finally(() => (isBusy = false));
    });
  }

  private registerNativeLifecyleEvents(): void {
    document.addEventListener('pause', () => {
      this.device.setAppInit(false);
      this.device.setAppInForeground(false);
    });
    document.addEventListener('resume', () => {
      this.device.setAppInForeground(true);
      this.network.udpateNetworkInfo();
    });
  }

  private async followLink(stack: PageStack): Promise<void> {
    // The sign-in leads on to the link by itself. Until then nobody loses what they have typed.
    if (!(this.login.isUserLogged() || this.isHeldUp()) || !this.deeplinks.checkInitializedFromDeeplink()) return;
    if (await this.isThere(stack)) {
      // Blocks that show orders or bills read again, as a link may tell of a new one.
      this.bus.publish(AppEvents.customerIsBack, !this.filledIn?.isConnected);
      return this.deeplinks.cleanDeeplinkData();
    }
    if (!(await this.leaveQuestion.mayLeave())) return this.deeplinks.cleanDeeplinkData();
    this.navigation.uncoverPages();
    // Above the page on screen, which may be a step of an order.
    if (this.login.isUserLogged()) await this.navigation.goToDeeplinkPage(stack);
    else await this.navigation.goToHomeOrDeeplinkPage(stack);
  }

  /**
   * Many come back to a page by the link that had led them to it. A second one above would be in the way back, and a
   * second order would end on the first, with its button to order.
   */
  private async isThere(stack: PageStack): Promise<boolean> {
    const { dinamicPageId, deeplinkPhoneNumber } = this.deeplinks;
    const start = lastBeginning(await pagesOf(stack))?.element;
    const address = start?.dataset['address'] ?? '';
    if (!address.includes(`/${dinamicPageId}/`) || !address.endsWith(deeplinkPhoneNumber)) return false;
    if (this.flows.haveBegunOn(start)) return true;
    const line = this.state.activeLine();
    const isOnTop = this.navigation.getCurrentCmsPageId() === dinamicPageId;
    return isOnTop && isSameLine((await this.deeplinks.findCustomerLine()) ?? line, line);
  }

  /** The customer has left a start at its notice, such as that of a lost network: it begins anew. */
  private isHeldUp(): boolean {
    const isAtStart = this.navigation.getCurrentCmsPageId() === CmsPageId.AUTOLOGIN;
    // Without one on screen the start goes on by itself, and then to the link.
    const isAtNotice = this.alerts.currentAlertOverlay?.closed === false;
    return isAtStart && isAtNotice && !this.device.getAppInit() && !this.login.isSigningIn;
  }

  /** A successful one restarts the app, which would end whatever the customer has begun: that can wait. */
  private async onDirectUpdate(status: unknown, stack: PageStack): Promise<void> {
    if (typeof status !== 'string' || !status) return;
    if (status === 'success') {
      if (this.isUpdated) return;
      this.isUpdated = true;
      while (!(await this.isAtRest(stack))) await pause(NEXT_LOOK);
      this.isUpdated = false;
    }
    const { device } = this;
    const phone = `${device.getDeviceManufacturer()} ${device.getDeviceModel()} ${device.getDeviceVersion()}`;
    const app = `${device.getAppName()} ${device.getAppVersionName()}`;
    this.platformClient.onMfpDirectUpdateEventReceived(status, this.login.getLoginPhoneNumber(), `${phone}, ${app}`);
  }

  /** At Inicio or the sign-in page, with nothing begun, unread or on its way, and a network to start with. */
  private async isAtRest(stack: PageStack): Promise<boolean> {
    if (await stack.canGoBack()) return false;
    // Who isn't remembered would have to sign in anew.
    if (this.login.isUserLogged() && !this.login.getLoginDataModel().autologin) return false;
    const hasBegun = !this.changes.areSettled || this.leaveQuestion.isOpen || this.filledIn?.isConnected;
    // The sign-in leads on to a page, or tells why the session before has ended.
    const isLedOn = this.deeplinks.checkInitializedFromDeeplink() || this.session.notice;
    // An automatic sign-in may as well begin anew. A sign-out has to reach its end.
    const overlays = this.login.isSigningIn ? OVERLAYS : `${OVERLAYS}, ion-loading`;
    return !hasBegun && !isLedOn && !document.querySelector(overlays) && this.network.getNetworkReachabilityStatus();
  }

  private async styleBars(): Promise<void> {
    const [{ StatusBar, Style }, { Keyboard }] = await Promise.all([
      import('@capacitor/status-bar'),
      import('@capacitor/keyboard'),
    ]);
    const isIos = this.platform.is('ios');
    await Promise.allSettled([
      // Dark signs: the default turns them white in dark mode.
      StatusBar.setStyle({ style: Style.Light }),
      isIos ? StatusBar.setOverlaysWebView({ overlay: false }) : undefined,
      StatusBar.setBackgroundColor({ color: '#FFFFFF' }),
      isIos ? Keyboard.setAccessoryBarVisible({ isVisible: false }) : undefined,
    ]);
  }
}
