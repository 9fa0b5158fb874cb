import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { injectExitApp } from '@app/device/exit-app';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** Tells that there is no network until it is back, and offers to leave the app where an app may close itself. */
@Injectable({ providedIn: 'root' })
export class NetworkNotice {
  private readonly alerts = inject(AlertProvider);
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly platform = inject(Platform);
  private readonly exitApp = injectExitApp();

  /** Who can try again gets a button that says so. */
  show(retry?: () => void): void {
    const texts = this.config.getConfigModel();
    const { networkErrorTitle: title, networkErrorDescription: message } = texts;
    const button = retry ? texts.networkErrorRetry : texts.networkErrorOk;
    if (this.platform.is('ios')) this.alerts.presentInfoBrivonaStyle(title, message, retry, button);
    else this.alerts.presentConfirm(title, message, retry, button, () => this.exitApp(), texts.networkErrorExit);
    const alert = this.alerts.currentAlertOverlay;
    const close = () => void alert?.dismiss();
    addEventListener('online', close);
    void alert?.dismissed.then(() => removeEventListener('online', close));
  }
}
