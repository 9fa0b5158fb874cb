import { Injectable, inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { EventBus } from '../events/event-bus';
import { LogsProvider } from '../logs/logs.provider';
import { NativeBridge } from '../native/native-bridge';
import { DeeplinkProvider } from './deeplink.provider';

/** Takes the links with which the phone opens the app. */
@Injectable({ providedIn: 'root' })
export class DeeplinksNativeProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);

  /** `onRecorded` hears of each link that the `DeeplinkProvider` has got, but not of those of messages. */
  initDeepLinksPlugin(onRecorded: () => void): void {
    if (!this.bridge.available) return;
    this.bridge.exec(
      'DeepLinksPlugin',
      'getDeepLinkInfo',
      [''],
      (link) => this.onLink(link, onRecorded),
      () => this.logs.errorLog('DeeplinksNativeProvider', 'getDeepLinkInfo KO'),
    );
  }

  private onLink(link: unknown, onRecorded: () => void): void {
    if (typeof link !== 'string') return;
    if (link.includes('&notificationId')) return this.bus.publish(AppEvents.deeplinkNotification, link);
    this.deeplinks.translateAndSetDeeplinkFromUrl(link);
    onRecorded();
  }
}
