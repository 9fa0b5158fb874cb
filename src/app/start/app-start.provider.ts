import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { environment } from '@env';
import { HistoricalCampaignProvider } from '@app/cms/campaigns/historical-campaign.provider';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { AdvertisingId } from '@app/device/profiling/advertising-id';
import { CheckTrustedDevicesProvider } from '@app/device/profiling/check-trusted-devices.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { injectLate } from '@app/shell/late-service';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { SessionState } from '@app/shell/session/session-state';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { BrowserStartProvider } from './browser-start.provider';
import { keepDocument } from './keep-document';
import { ignoreSecondClicks } from './second-clicks';

/** Brings the app up: first toggles and configuration, then what the phone or the browser needs. */
@Injectable({ providedIn: 'root' })
export class AppStartProvider {
  private readonly platform = inject(Platform);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly toggles = inject(FeatureTogglesProvider);
  private readonly advertisingId = inject(AdvertisingId);
  private readonly profiling = inject(CheckTrustedDevicesProvider);
  private readonly campaigns = inject(HistoricalCampaignProvider);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly session = inject(SessionState);
  private readonly browserStart = inject(BrowserStartProvider);
  private readonly phoneStart = injectLate(() => import('./phone-start.provider').then((m) => m.PhoneStartProvider));
  private readonly login = inject(LoginProvider);

  /** The first page waits for the toggles: they are on their way while the app still draws itself. */
  requestConfiguration(): void {
    this.toggles.getFeatureTogglesConfiguration();
    void this.config.getGlobalAppConfigFromCms();
  }

  /** Resolves when the app may be used; the configuration may still be on its way. */
  async initializeApp(stack: PageStack): Promise<void> {
    ignoreSecondClicks();
    keepDocument();
    const { identityAuthEnabled, browserMode, orgIdsdkDevices, profilingDomain } = environment.env;
    this.advertisingId.getTrackingAuthorizationStatus();
    await this.platform.ready();
    if (identityAuthEnabled && !browserMode)
      void this.profiling
        .initAndProfilePlugin(orgIdsdkDevices, profilingDomain)
        .catch(() => this.logs.errorLog('AppStartProvider', 'profiling KO'));
    void this.store.checkLocalStore();
    if (browserMode) this.browserStart.initializeBrowserModeConfig(stack);
    else (await this.phoneStart()).initializeAppModeConfig(stack);
    this.initializeCommonConfig(stack);
  }

  private initializeCommonConfig(stack: PageStack): void {
    this.campaigns.resetCampaingStoredViewsAtNewCustomerSession();
    this.bus.subscribe(AppEvents.loginCredentialsExpired, (expired: boolean) => {
      this.logs.debugLog('AppStartProvider', `Expiración de credenciales de sesión : ${expired}`);
      const wasSignedIn = this.session.signedIn();
      this.login.resetAppForCredentialsExpiration(stack);
      // Their own answer may be the expired one: asked for again each time, they would never come to rest.
      if (wasSignedIn) this.toggles.getFeatureTogglesConfiguration();
    });
  }
}
