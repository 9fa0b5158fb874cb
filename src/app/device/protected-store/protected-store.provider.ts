import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';

const SERVICE = 'CredentialStorePlugin';

/**
 * The phone's protected storage for passwords (keystore or keychain). A browser has none: there nothing is
 * kept, and every read gives null.
 */
@Injectable({ providedIn: 'root' })
export class ProtectedStoreProvider {
  private readonly bridge = inject(NativeBridge);

  get available(): boolean {
    return this.bridge.available;
  }

  async get(key: string): Promise<string | null> {
    return this.available ? this.bridge.call<string | null>(SERVICE, 'get', [key]) : null;
  }

  async set(key: string, secret: string): Promise<void> {
    if (this.available) await this.bridge.call(SERVICE, 'set', [key, secret]);
  }

  async remove(key: string): Promise<void> {
    if (this.available) await this.bridge.call(SERVICE, 'remove', [key]);
  }
}
