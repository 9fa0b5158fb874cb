import { Injectable } from '@angular/core';

/**
 * The published plugins, each loaded when it is first used. Hand the module around, never the plugin
 * itself: a promise takes a plugin for another promise and waits for ever.
 */
@Injectable({ providedIn: 'root' })
export class PublishedPlugins {
  readonly app = () => import('@capacitor/app');
  readonly device = () => import('@capacitor/device');
  readonly network = () => import('@capacitor/network');
  readonly settings = () => import('capacitor-native-settings');
  readonly filesystem = () => import('@capacitor/filesystem');
  readonly fileTransfer = () => import('@capacitor/file-transfer');
  readonly fileViewer = () => import('@capacitor/file-viewer');
  readonly share = () => import('@capacitor/share');
  readonly scanner = () => import('@capacitor/barcode-scanner');
}
