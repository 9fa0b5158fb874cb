/*
 * Gets a picture through the native camera plugin and hands it to the caller's callback. The
 * public methods differ only in the action they name; `pick` makes the call.
 */
import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { DeviceIosProvider } from '../device-info/device-ios.provider';

type Callback = (answer: unknown) => void;

@Injectable({ providedIn: 'root' })
export class DeviceCameraProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly ios = inject(DeviceIosProvider);
  private readonly logs = inject(LogsProvider);

  showImagePicker(success: Callback, failure: Callback): void {
    this.pick('getPicture', success, failure);
  }

  getImageFromCamera(success: Callback, failure: Callback): void {
    this.pick('camera', success, failure);
  }

  getImageFromGallery(success: Callback, failure: Callback): void {
    this.pick('gallery', success, failure);
  }

  private pick(action: string, success: Callback, failure: Callback): void {
    // In a browser neither callback runs, so a caller must not wait for one.
    if (!this.bridge.available) return this.logs.debugLog('DeviceCameraProvider', `${action}: no camera here`);
    // On iOS a list is reduced to its first entry: ['a', 'b'] gives 'a', and an empty list gives
    // undefined. Other answers pass unchanged.
    const take = (answer: unknown) => success(this.ios.isIosDevice() && Array.isArray(answer) ? answer[0] : answer);
    this.bridge.exec('CameraPlugin', action, [''], take, failure);
  }
}
