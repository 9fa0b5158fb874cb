import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';

/** The client keys of the measurement SDK, 86 letters and digits each. A deployment replaces them. */
const clientKeys = ['brvsndbx1'.padEnd(86, '0'), 'brvsndbx2'.padEnd(86, '0')];

/** Measures the mobile network on Android phones whose owner has given the location. */
@Injectable({ providedIn: 'root' })
export class WeplanSdk {
  private readonly bridge = inject(NativeBridge);
  private readonly logs = inject(LogsProvider);

  enableSdk(): void {
    if (!this.bridge.available) return;
    this.bridge.exec(
      'WeplanSdk',
      'enableSdk',
      [...clientKeys, true],
      () => this.logs.debugLog('WeplanSdk', 'enableSdk OK'),
      () => this.logs.errorLog('WeplanSdk', 'enableSdk KO'),
    );
  }
}
