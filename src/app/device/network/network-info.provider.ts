/*
 * Combines two sources: navigator.onLine, which is read at once, and the native connection type,
 * which arrives later and counts outside browser mode only. Every update compares the browser's
 * flag with the stored one and publishes a loss on the step from online to offline. A connection
 * type of "none" makes the answer offline but publishes nothing by itself.
 */
import { Injectable, inject } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import type { ConnectionStatus } from '@capacitor/network';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { environment } from '@env';
import { PublishedPlugins } from '../published-plugins';

/** A phone that reports a connection may need a moment until the web view has it. */
const SETTLING_TIME = 3000;

/** Knows whether the phone is online, and tells the app once when it no longer is. */
@Injectable({ providedIn: 'root' })
export class NetworkInfoProvider {
  private readonly plugins = inject(PublishedPlugins);
  private readonly bus = inject(EventBus);
  private navigatorOnline = navigator.onLine;
  private networkType = 'unknown';
  /**
   * Holds the promise and not the handle, so a second call made while the plugin still loads finds
   * it and adds no second listener.
   */
  private listener?: Promise<PluginListenerHandle>;

  getNetworkReachabilityStatus(): boolean {
    // The native read that this starts is not awaited, so the answer rests on the type known so
    // far; "unknown" does not count as offline.
    this.udpateNetworkInfo();
    return this.navigatorOnline && (environment.env.browserMode || this.networkType !== 'none');
  }

  udpateNetworkInfo(): void {
    const wasOnline = this.navigatorOnline;
    // Stored before the event goes out, so a listener that asks for the state again sees no second
    // loss.
    this.navigatorOnline = navigator.onLine;
    if (!environment.env.browserMode) void this.readNetworkType();
    if (wasOnline && !this.navigatorOnline) this.bus.publish(AppEvents.onLostNetworkConnection);
  }

  setNativeNetworkListeners(): void {
    if (environment.env.browserMode || this.listener) return;
    this.listener = this.plugins
      .network()
      .then(({ Network }) => Network.addListener('networkStatusChange', (status) => this.onChange(status)));
  }

  unsubscribeNativeNetworkListeners(): void {
    void this.listener?.then((listener) => listener.remove());
    this.listener = undefined;
  }

  private onChange({ connected, connectionType }: ConnectionStatus): void {
    this.networkType = connectionType;
    this.udpateNetworkInfo();
    if (connected) setTimeout(() => this.udpateNetworkInfo(), SETTLING_TIME);
  }

  private async readNetworkType(): Promise<void> {
    try {
      const { Network } = await this.plugins.network();
      this.networkType = (await Network.getStatus()).connectionType;
    } catch {
      this.networkType = 'unknown';
    }
  }
}
