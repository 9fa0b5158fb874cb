/*
 * Opens a settings page through the settings plugin. Both public methods go through `open`, which
 * asks for iOS first and then for Android, and does nothing when neither applies. Errors are
 * logged and go no further, so the promise resolves in either case and does not tell whether a
 * page opened.
 */
import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PublishedPlugins } from '../published-plugins';
import { DeviceAndroidProvider } from './device-android.provider';
import { DeviceIosProvider } from './device-ios.provider';

/** Leads to the app's pages in the phone's settings; a browser has none. */
@Injectable({ providedIn: 'root' })
export class SystemDeviceProvider {
  private readonly plugins = inject(PublishedPlugins);
  private readonly android = inject(DeviceAndroidProvider);
  private readonly ios = inject(DeviceIosProvider);
  private readonly logs = inject(LogsProvider);

  goSettingsDevice(): Promise<void> {
    return this.open('ApplicationDetails');
  }

  showNotificationsSettings(): Promise<void> {
    return this.open('AppNotification');
  }

  /**
   * The page matters on Android only; iOS has one target here, so both public methods lead to the
   * same place there.
   */
  private async open(androidPage: 'ApplicationDetails' | 'AppNotification'): Promise<void> {
    try {
      const { AndroidSettings, IOSSettings, NativeSettings } = await this.plugins.settings();
      if (this.ios.isIosDevice()) await NativeSettings.openIOS({ option: IOSSettings.App });
      else if (this.android.isAndroidDevice())
        await NativeSettings.openAndroid({ option: AndroidSettings[androidPage] });
    } catch {
      this.logs.errorLog('SystemDeviceProvider', `${androidPage} KO`);
    }
  }
}
