/*
 * Recognises an iOS phone by platform and native bridge together, so a browser on an iPhone does
 * not count, and builds the address of the app's store page.
 */
import { Injectable, inject } from '@angular/core';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { Platform } from '@ionic/angular/platform';
import { appStores } from './app-stores';

@Injectable({ providedIn: 'root' })
export class DeviceIosProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly platform = inject(Platform);

  isIosDevice(): boolean {
    return this.bridge.available && this.platform.is('ios');
  }

  getUrlStore(): string {
    return `${appStores.appStore}/es/app/brivona/id${appStores.appStoreId}`;
  }
}
