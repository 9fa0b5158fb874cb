import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';

@Injectable({ providedIn: 'root' })
export class GeolocationProvider {
  private readonly bridge = inject(NativeBridge);

  /** The answer is a JSON text with the address and the coordinates of the phone. */
  getGeolocation(success: (position: string) => void, failure: () => void): void {
    this.bridge.exec(
      'GeolocationPlugin',
      'getLocation',
      [],
      (position) => success(String(position ?? '')),
      () => failure(),
    );
  }
}
