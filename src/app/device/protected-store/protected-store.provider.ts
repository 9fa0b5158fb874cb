import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { within } from '@app/shell/within';

const SERVICE = 'CredentialStorePlugin';
/** Signing in and out waits for it: a phone that gives no answer must not hold that up for ever. */
const PATIENCE = 5000;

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
    return this.available ? this.call<string | null>('get', [key]) : null;
  }

  async set(key: string, secret: string): Promise<void> {
    if (this.available) await this.call('set', [key, secret]);
  }

  async remove(key: string): Promise<void> {
    if (this.available) await this.call('remove', [key]);
  }

  private call<T>(action: string, args: string[]): Promise<T> {
    return within(PATIENCE, this.bridge.call<T>(SERVICE, action, args));
  }
}
