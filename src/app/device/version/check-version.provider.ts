import { Injectable, inject } from '@angular/core';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { DeviceAndroidProvider } from '../device-info/device-android.provider';
import { DeviceInfoProvider } from '../device-info/device-info.provider';

/** A part without a number decides nothing, and so does one that is not there. */
const partOf = (version: readonly string[], index: number) => (version[index]?.trim() ? Number(version[index]) : NaN);

/** Compares the installed app with the oldest one that still works. */
@Injectable({ providedIn: 'root' })
export class checkVersionProvider {
  private readonly config = inject(GlobalAppConfigProvider);
  private readonly deviceInfo = inject(DeviceInfoProvider);
  private readonly android = inject(DeviceAndroidProvider);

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
}
