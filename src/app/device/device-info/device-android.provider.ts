/*
 * Learns once, at construction, whose mobile services the phone has, and leads to the app's page
 * in Google's or Huawei's store. The plugin's answer arrives through a callback as a name kept in
 * one field, and the service checks translate that field anew on each call. Until the callback has
 * run, and in a browser, the service is UNKNOWN, so both yes-or-no checks are false.
 */
import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { Platform } from '@ionic/angular/platform';
import { appStores } from './app-stores';

/** Whose mobile services an Android phone has: Google's or Huawei's. */
export enum AndroidService {
  GMS = 0,
  HMS = 1,
  UNKNOWN = 2,
}

@Injectable({ providedIn: 'root' })
export class DeviceAndroidProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly platform = inject(Platform);
  private readonly logs = inject(LogsProvider);
  private serviceName = '';

  constructor() {
    if (!this.bridge.available) return;
    // A failed check counts as GMS, while an answer other than GMS or HMS, such as 'other', stays
    // UNKNOWN.
    this.bridge.exec(
      'CheckGmsHmsPlugin',
      'checkGmsHms',
      [],
      (name) => (this.serviceName = String(name)),
      () => (this.serviceName = 'GMS'),
    );
  }

  isAndroidDevice(): boolean {
    return this.bridge.available && this.platform.is('android');
  }

  getAndroidService(): AndroidService {
    if (this.serviceName === 'GMS') return AndroidService.GMS;
    return this.serviceName === 'HMS' ? AndroidService.HMS : AndroidService.UNKNOWN;
  }

  isHmsDevice(): boolean {
    return this.getAndroidService() === AndroidService.HMS;
  }

  isGmsDevice(): boolean {
    return this.getAndroidService() === AndroidService.GMS;
  }

  getGoogleStoreUrl(): string {
    return `${appStores.googlePlay}/store/apps/details?id=${appStores.packageId}&hl=es`;
  }

  getHuaweiStoreUrl(): string {
    return `${appStores.appGallery}/marketshare/app/C${appStores.appGalleryId}`;
  }

  /** Whether the phone took the call; what comes of it is only logged. */
  openGoogleStore(): boolean {
    return this.isAndroidDevice() && this.openStore('startGooglePlay', [appStores.packageId]);
  }

  openHuaweiStore(): boolean {
    return this.openStore('startAppGallery', [appStores.packageId, appStores.appGalleryId]);
  }

  private openStore(action: string, args: string[]): boolean {
    // Only a failure reported before `exec` returns can turn the result to false; a later one
    // still reaches the log, but the caller already has its true.
    let refused = false;
    const failure = () => {
      refused = true;
      this.logs.errorLog('DeviceAndroidProvider', `${action} KO`);
    };
    this.bridge.exec('OpenStorePlugin', action, args, undefined, failure);
    return !refused;
  }
}
