import { Injectable, inject } from '@angular/core';
import { NetworkInfoProvider } from '@app/device/network/network-info.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AlertHandle } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { NetworkNotice } from '../network-notice';

/** Tells a signed-in customer that the network is gone, with one alert until it is back. */
@Injectable({ providedIn: 'root' })
export class NetworkLoss {
  private readonly network = inject(NetworkInfoProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly toasts = inject(ToastProvider);
  private readonly notice = inject(NetworkNotice);
  private readonly bus = inject(EventBus);
  private readonly onLost = () => this.showAlert();
  private alert?: AlertHandle;

  watch(): void {
    this.stopWatching();
    this.bus.subscribe(AppEvents.onLostNetworkConnection, this.onLost);
    void this.preload();
  }

  stopWatching(): void {
    this.bus.unsubscribe(AppEvents.onLostNetworkConnection, this.onLost);
  }

  /** Without a network, customers are still told what fails. */
  private async preload(): Promise<void> {
    await Promise.allSettled([this.alerts.preload(), this.toasts.preload()]);
  }

  private showAlert(): void {
    if (this.alert) return;
    this.notice.show(() => this.checkAgain());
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
