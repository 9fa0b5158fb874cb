/*
 * Requests permissions through one plugin whose action names are the values of `DevicePermission`.
 * The walk at start reads the current statuses before each request and carries on after a failure,
 * whereas a direct request passes its failure to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { DeviceInfoProvider } from '../device-info/device-info.provider';
import { DevicePermission, GRANTED, PermissionStatuses } from './device-permission';

const NO_ACTION = 'Error not action available';
/** Older Android versions let every app notify. */
const FIRST_ANDROID_THAT_ASKS_FOR_NOTIFICATIONS = 13;

@Injectable({ providedIn: 'root' })
export class CheckPermissionProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly deviceInfo = inject(DeviceInfoProvider);

  async requestDevicePermissionPromise<T = unknown>(permission: string): Promise<T> {
    const known = Object.values<string>(DevicePermission).includes(permission);
    if (!known || !this.bridge.available) throw NO_ACTION;
    try {
      return await this.bridge.call<T>('CheckPermissionPlugin', permission);
    } catch (error) {
      // Only null or undefined gives way to the default text; any other reason goes on unchanged.
      throw error ?? NO_ACTION;
    }
  }

  /** Asks for contacts and notifications, one after the other, where they are not granted yet. */
  async requestPermissionsInitial(permissions: DevicePermission[]): Promise<void> {
    for (const permission of permissions) {
      // The Android version is read only when the notification has its turn.
      const isAskedFor = permission !== DevicePermission.NOTIFICATION || (await this.mustAskForNotifications());
      if (isAskedFor) await this.requestUnlessGranted(permission);
    }
  }

  private async mustAskForNotifications(): Promise<boolean> {
    // Fills in the version that the next line reads. A text without a leading number becomes NaN,
    // which compares as false, so nothing is asked.
    await this.deviceInfo.setDeviceInfoFromPlugin();
    return parseFloat(this.deviceInfo.getDeviceVersion()) >= FIRST_ANDROID_THAT_ASKS_FOR_NOTIFICATIONS;
  }

  private async requestUnlessGranted(permission: DevicePermission): Promise<void> {
    try {
      const statuses = await this.requestDevicePermissionPromise<PermissionStatuses | null>(DevicePermission.ALL);
      // A status missing from the answer counts as not granted, while a null answer asks for
      // nothing.
      if (statuses && statuses[permission] !== GRANTED) await this.requestDevicePermissionPromise(permission);
    } catch {
      // The next permission has its turn all the same.
    }
  }
}
