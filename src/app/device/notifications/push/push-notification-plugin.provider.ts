import { Injectable, inject } from '@angular/core';
import { readRecord, readText } from '@app/shell/json/read-json';
import { NativeBridge } from '@app/shell/native/native-bridge';

const PLUGIN = 'PushNotificationsPlugin';

/** The brand's push plugin. Without the native bridge everything fails at once. */
@Injectable({ providedIn: 'root' })
export class PushNotificationPluginProvider {
  private readonly bridge = inject(NativeBridge);

  /** The first callback hears of every message that arrives or is tapped. */
  initialize(onEvent: (event: unknown) => void, onError: (error: unknown) => void): void {
    this.bridge.exec(PLUGIN, 'initialize', [], onEvent, onError);
  }

  async getToken(): Promise<string> {
    const token = readText(readRecord(await this.bridge.call(PLUGIN, 'getToken'))['value']);
    return token || Promise.reject(new Error('no push token'));
  }

  /** The plugin itself registers the token, and each that follows it, with the notification service. */
  async sendToken(
    notificationsUrl: string,
    singleLoginUrl: string,
    phoneNumber: string,
    deviceId: string,
    token: string,
  ): Promise<void> {
    const args = [notificationsUrl, singleLoginUrl, phoneNumber, deviceId, token];
    await this.bridge.call(PLUGIN, 'sendToken', args);
  }

  async deleteToken(): Promise<void> {
    await this.bridge.call(PLUGIN, 'deleteToken');
  }
}
