import { Injectable, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { environment } from '@env';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { openExternally } from '@app/shell/native/system-browser';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { SessionState } from '@app/shell/session/session-state';
import { appStores } from '../device-info/app-stores';
import { DeviceAndroidProvider } from '../device-info/device-android.provider';
import { DeviceInfoProvider } from '../device-info/device-info.provider';
import { DeviceIosProvider } from '../device-info/device-ios.provider';
import { injectExitApp } from '../exit-app';
import { OUTDATED_SESSION } from './outdated-session';

/** A part without a number decides nothing, and so does one that is not there. */
const partOf = (version: readonly string[], index: number) => (version[index]?.trim() ? Number(version[index]) : NaN);

/** Compares the installed app with the oldest one that still works, and leads to the store. */
@Injectable({ providedIn: 'root' })
export class checkVersionProvider {
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly android = inject(DeviceAndroidProvider);
  private readonly ios = inject(DeviceIosProvider);
  private readonly platform = inject(Platform);
  private readonly exitApp = injectExitApp();
  private readonly session = inject(OUTDATED_SESSION, { optional: true });
  private readonly sessionState = inject(SessionState);
  private readonly alerts = inject(AlertProvider);
  private readonly analytics = inject(Analytics);
  private isAsking = false;

  /** Tells the customer to update an app that is too old, which they can then only leave. */
  isLastVersionForApp(): void {
    if (environment.env.browserMode || this.isAsking || !this.isAppLastVersion()) return;
    this.report('entrar', 'ok');
    this.isAsking = true;
    void this.askForUpdate().catch(() => (this.isAsking = false));
  }

  /** True when the app must be updated. */
  isAppLastVersion(): boolean {
    return this.compareVersions(this.getVersionPlatforms().split('.'), this.deviceInfo.getAppVersionName().split('.'));
  }

  /** The required version: one for all phones, or Android's and the others', joined by a comma. */
  getVersionPlatforms(): string {
    const version = this.config.getConfigModel().currentVersion;
    return version.includes(',') ? version.split(',')[this.android.isAndroidDevice() ? 0 : 1] : version;
  }

  /** True when the required version is newer than the installed one; both come split at their dots. */
  compareVersions(required: readonly string[], installed: readonly string[]): boolean {
    for (const index of required.keys()) {
      const difference = partOf(required, index) - partOf(installed, index);
      if (difference) return difference > 0;
    }
    return false;
  }

  goToMarket(): void {
    openExternally(this.config.getConfigModel().urlUpdateApp || this.getUrlAppMarket());
  }

  /** Goes by the platform, so that a browser on a phone finds its own store too. */
  getUrlAppMarket(): string {
    return this.platform.is('ios')
      ? `${this.ios.getUrlStore()}?m`
      : `${appStores.googlePlay}/store/apps/details?id=${appStores.packageId}`;
  }

  /** The back button closes every alert, and so does a page that opens: this one comes back until it is answered. */
  private async askForUpdate(): Promise<void> {
    this.presentPrompt();
    const prompt = this.alerts.currentAlertOverlay;
    await prompt?.present();
    await prompt?.dismissed;
    if (prompt && this.isAsking && this.sessionState.signedIn()) return this.askForUpdate();
    this.isAsking = false;
  }

  private presentPrompt(): void {
    const { updateMessageTitle, updateMessage, updateButtonOk, updateButtonKo } = this.config.getConfigModel();
    const download = () => {
      this.goToMarket();
      this.leave('Descargar');
    };
    if (updateButtonKo) {
      const later = () => this.leave('Mas_tarde');
      this.alerts.presentConfirm(
        updateMessageTitle,
        updateMessage,
        download,
        updateButtonOk || undefined,
        later,
        updateButtonKo,
      );
    } else {
      this.alerts.presentInfoBrivonaStyle(updateMessageTitle, updateMessage, download, updateButtonOk || undefined);
    }
  }

  private leave(choice: string): void {
    this.isAsking = false;
    this.report('Actualizacion', choice);
    if (this.platform.is('ios')) void this.session?.().then((session) => session.end());
    else void this.exitApp();
  }

  private report(action: string, label: string): void {
    this.analytics.sendEventTrack('Dashboard', action, label);
  }
}
