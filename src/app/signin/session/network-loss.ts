import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { injectExitApp } from '@app/device/exit-app';
import { NetworkInfoProvider } from '@app/device/network/network-info.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AlertHandle } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** Tells a signed-in customer that the network is gone, with one alert until it is back. */
@Injectable({ providedIn: 'root' })
export class NetworkLoss {
  private readonly network = inject(NetworkInfoProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly bus = inject(EventBus);
  private readonly platform = inject(Platform);
  private readonly exitApp = injectExitApp();
  private readonly onLost = () => this.showAlert();
  private alert?: AlertHandle;

  watch(): void {
    this.stopWatching();
    this.bus.subscribe(AppEvents.onLostNetworkConnection, this.onLost);
    void this.alerts.preload().catch(() => undefined);
  }

  stopWatching(): void {
    this.bus.unsubscribe(AppEvents.onLostNetworkConnection, this.onLost);
  }

  private showAlert(): void {
    if (this.alert) return;
    const { networkErrorTitle, networkErrorDescription, networkErrorRetry, networkErrorExit } =
      this.config.getConfigModel();
    const check = () => this.checkAgain();
    if (this.platform.is('ios'))
      this.alerts.presentInfoBrivonaStyle(networkErrorTitle, networkErrorDescription, check, networkErrorRetry);
    else
      this.alerts.presentConfirm(
        networkErrorTitle,
        networkErrorDescription,
        check,
        networkErrorRetry,
        () => this.exitApp(),
        networkErrorExit,
      );
    const alert = this.alerts.currentAlertOverlay;
    this.alert = alert;
    void alert?.dismissed.then(() => {
      if (this.alert === alert) this.alert = undefined;
    });
  }

  private checkAgain(): void {
    this.alert = undefined;
    if (!this.network.getNetworkReachabilityStatus()) this.showAlert();
  }
}
