import { Injectable, inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { EventBus } from '../events/event-bus';
import { LogsProvider } from '../logs/logs.provider';
import { NativeBridge } from '../native/native-bridge';
import { DeeplinkProvider } from './deeplink.provider';

/** Takes the link with which the phone opened the app. */
@Injectable({ providedIn: 'root' })
export class DeeplinksNativeProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);

  initDeepLinksPlugin(): void {
    if (!this.bridge.available) return;
    this.bridge.exec(
      'DeepLinksPlugin',
      'getDeepLinkInfo',
      [''],
      (link) => this.onLink(link),
      () => this.logs.errorLog('DeeplinksNativeProvider', 'getDeepLinkInfo KO'),
    );
  }

  private onLink(link: unknown): void {
    if (typeof link !== 'string') return;
    if (link.includes('&notificationId')) this.bus.publish(AppEvents.deeplinkNotification, link);
    else this.deeplinks.translateAndSetDeeplinkFromUrl(link);
  }
}
