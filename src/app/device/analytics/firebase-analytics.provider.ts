import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';

type Callback = (answer?: unknown) => void;

@Injectable({ providedIn: 'root' })
export class FirebaseAnalyticsProvider {
  private readonly bridge = inject(NativeBridge);

  sendLogEvent(name: string, parameters: Record<string, unknown>, success?: Callback, failure?: Callback): void {
    this.bridge.exec('FirebaseAnalyticsPlugin', 'logEvent', [name, parameters], success, failure);
  }

  sendSetUserProperty(name: string, value: unknown, success?: Callback, failure?: Callback): void {
    this.bridge.exec('FirebaseAnalyticsPlugin', 'setUserProperty', [String(name), value], success, failure);
  }
}
