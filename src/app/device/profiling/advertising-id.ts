/*
 * Fetches the id in two steps, first the tracking status and then, if that is authorised, the id
 * itself. Both answers come through callbacks, so readers get null until the second has arrived,
 * and failures are only logged.
 */
import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { DeviceAndroidProvider } from '../device-info/device-android.provider';

/** The phone's advertising id, held only when its owner allows tracking. */
@Injectable({ providedIn: 'root' })
export class AdvertisingId {
  private readonly bridge = inject(NativeBridge);
  private readonly android = inject(DeviceAndroidProvider);
  private readonly logs = inject(LogsProvider);
  private advertisingId = '';

  getTrackingAuthorizationStatus(): void {
    if (!this.android.isAndroidDevice()) return;
    this.bridge.exec(
      'AdvertisingIdPlugin',
      'getTrackingAuthorizationStatus',
      [],
      (status) => {
        // Upper and lower case do not matter. With any other status the id is not requested.
        if (String(status).toUpperCase() === 'AUTHORIZED') this.setAdvertisingId();
      },
      () => this.logs.errorLog('AdvertisingId', 'getTrackingAuthorizationStatus KO'),
    );
  }

  /**
   * Does not look at the status itself; that check belongs to the caller.
   */
  setAdvertisingId(): void {
    this.bridge.exec(
      'AdvertisingIdPlugin',
      'getAdvertisingId',
      [],
      (id) => (this.advertisingId = typeof id === 'string' ? id : ''),
      () => this.logs.errorLog('AdvertisingId', 'getAdvertisingId KO'),
    );
  }

  getValueAdvertisingId(): string | null {
    return this.advertisingId || null;
  }
}
