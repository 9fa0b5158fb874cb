/*
 * Reads the facts about phone and app from two plugins once, and keeps them in memory for getters
 * that answer at once. `setDeviceInfoFromPlugin` has to be awaited before those getters have
 * anything to give. Each of its two reads replaces its own record as a whole, so one can fail
 * without touching the other. Two flags about the app's state are merely held here for others to
 * set and read.
 */
import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { environment } from '@env';
import { PublishedPlugins } from '../published-plugins';

const unknownDevice = { platform: '', uuid: '', version: '', model: '', manufacturer: '', bridgeVersion: '' };
const unknownApp = { name: '', id: '', version: '', build: '' };

/** The phone and the installed app. In a browser, and until the plugins have answered, every text is empty. */
@Injectable({ providedIn: 'root' })
export class DeviceInfoProvider {
  private readonly plugins = inject(PublishedPlugins);
  private readonly logs = inject(LogsProvider);
  private device = unknownDevice;
  private app = unknownApp;
  private reading?: Promise<void>;
  /**
   * Both flags start as true and change only through their setters; reading `getAppInit` does not
   * reset it.
   */
  private appInit = true;
  private appInForeground = true;

  /** Reads the facts once; resolves when they are there, or cannot be had. */
  setDeviceInfoFromPlugin(): Promise<void> {
    if (environment.env.browserMode) return Promise.resolve();
    // The first promise is kept, so simultaneous and later callers share one read, and a failed
    // read is not tried again. `allSettled` waits for both parts: if only `readApp` rejects, the
    // device facts are filled, the app's texts stay empty and one error is logged.
    this.reading ??= Promise.allSettled([this.readDevice(), this.readApp()]).then((results) => {
      const failed = results.some(({ status }) => status === 'rejected');
      if (failed) this.logs.errorLog('DeviceInfoProvider', 'setDeviceInfoFromPlugin KO');
    });
    return this.reading;
  }

  getDevicePlatform(): string {
    return this.device.platform;
  }

  getDeviceUuid(): string {
    return this.device.uuid;
  }

  getDeviceVersion(): string {
    return this.device.version;
  }

  getDeviceModel(): string {
    return this.device.model;
  }

  getDeviceManufacturer(): string {
    return this.device.manufacturer;
  }

  getDeviceBridgeVersion(): string {
    return this.device.bridgeVersion;
  }

  getAppName(): string {
    return this.app.name;
  }

  getAppId(): string {
    return this.app.id;
  }

  getAppVersionName(): string {
    return this.app.version;
  }

  getAppBuild(): string {
    return this.app.build;
  }

  setAppInit(appInit: boolean): void {
    this.appInit = appInit;
  }

  /** Whether the app has just started. */
  getAppInit(): boolean {
    return this.appInit;
  }

  setAppInForeground(appInForeground: boolean): void {
    this.appInForeground = appInForeground;
  }

  getAppInForeground(): boolean {
    return this.appInForeground;
  }

  private async readDevice(): Promise<void> {
    const { Device } = await this.plugins.device();
    // Both answers must be there before the record is replaced; if the identifier fails, the rest
    // of the device facts stay empty too.
    const [info, { identifier }] = await Promise.all([Device.getInfo(), Device.getId()]);
    this.device = {
      platform: info.platform,
      uuid: identifier,
      version: info.osVersion,
      model: info.model,
      manufacturer: info.manufacturer,
      bridgeVersion: info.webViewVersion,
    };
  }

  private async readApp(): Promise<void> {
    const { App } = await this.plugins.app();
    const { name, id, version, build } = await App.getInfo();
    this.app = { name, id, version, build: String(build) };
  }
}
