import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { environment } from '@env';
import { NetworkInfoProvider } from '@app/device/network/network-info.provider';
import { PublishedPlugins } from '@app/device/published-plugins';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AlertHandle } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';

/** Tells a signed-in customer that the network is gone, with one alert until it is back. */
@Injectable({ providedIn: 'root' })
export class NetworkLoss {
  private readonly network = inject(NetworkInfoProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly texts = inject(AppTexts);
  private readonly bus = inject(EventBus);
  private readonly platform = inject(Platform);
  private readonly plugins = inject(PublishedPlugins);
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
    const [title, message, retry] = ['networkErrorTitle', 'networkErrorDescription', 'networkErrorRetry'].map((key) =>
      this.texts.get(key),
    );
    const check = () => this.checkAgain();
    if (this.platform.is('ios')) this.alerts.presentInfoBrivonaStyle(title, message, check, retry);
    else
      this.alerts.presentConfirm(title, message, check, retry, () => this.exit(), this.texts.get('networkErrorExit'));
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

  private exit(): void {
    if (!environment.env.browserMode) void this.plugins.app().then(({ App }) => App.exitApp());
  }
}
