import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { EndPointId } from '@app/shell/http/endpoints';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LOGADO_UNICO_API, MICROSERVICES_BRAND, NOTIFICATIONS_API } from '@app/shell/http/resource-paths';
import { readRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PageStack } from '@app/shell/navigation/page-stack';
import { SessionState } from '@app/shell/session/session-state';
import { within } from '@app/shell/within';
import { DeviceInfoProvider } from '../../device-info/device-info.provider';
import { NotificationDataProvider } from '../messages/notification.data-provider';
import { readNotificationLink } from './notification-link';
import { NotificationLinksProvider } from './notification-links.provider';
import { PushNotificationPluginProvider } from './push-notification-plugin.provider';

const LOG_TAG = 'PushNotificationsDataProvider';
/** After how long the next customer no longer waits for a plugin that says nothing of the former one's token. */
const DELETION_TIMEOUT = 20000;

/**
 * Registers the phone for the messages of a line, and opens the page of a message that the customer taps.
 * Has to exist when the app starts, for the tap may be what started it.
 */
@Injectable({ providedIn: 'root' })
export class PushNotificationsDataProvider {
  private readonly plugin = inject(PushNotificationPluginProvider);
  private readonly messages = inject(NotificationDataProvider);
  private readonly links = inject(NotificationLinksProvider);
  private readonly device = inject(DeviceInfoProvider);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly session = inject(SessionState);
  private readonly bus = inject(EventBus);
  private readonly logs = inject(LogsProvider);

  private navCtrl?: PageStack;
  private phoneNumber = '';
  /** The registration that holds or is under way. */
  private registration?: object;
  private deletion?: Promise<void>;
  /** Before the dashboard is there, a page that opened would be replaced by it. */
  private loadDeeplink = false;
  private urlDeeplinkNotification?: string;
  /** The message that was tapped last, until the backend hears that it was read. */
  private tappedMessageId = '';

  constructor() {
    if (environment.env.browserMode) return;
    // Also between two sessions: a message may be tapped while the customer is being signed in again.
    this.bus.subscribe(AppEvents.deeplinkNotification, this.onLink);
    this.bus.subscribe(AppEvents.loadDeeplinkNotification, this.onHome);
  }

  setNavCtrl(stack: PageStack): void {
    this.navCtrl = stack;
  }

  /** Without a number, or while the phone is registered, it only goes on opening the messages that are tapped. */
  async initializeNotificationsPush(phoneNumber: string): Promise<void> {
    if (!phoneNumber || this.registration) return;
    const registration = {};
    this.registration = registration;
    this.phoneNumber = phoneNumber;
    void this.markTappedMessageRead();
    this.plugin.initialize(
      (event) => this.onNotification(event),
      () => this.logs.errorLog(LOG_TAG, 'initialize KO'),
    );
    try {
      // A deletion that ends late would take the new registration with it.
      await Promise.all([this.deletion, this.device.setDeviceInfoFromPlugin()]);
      const token = await this.plugin.getToken();
      if (registration === this.registration) await this.sendToken(token);
    } catch {
      this.logs.errorLog(LOG_TAG, 'registration KO');
      if (registration === this.registration) this.registration = undefined;
    }
  }

  /** The next customer can be registered at once, whatever becomes of the old token. */
  logout(): void {
    this.loadDeeplink = false;
    this.registration = undefined;
    this.phoneNumber = '';
    this.tappedMessageId = '';
    this.deletion ??= within(DELETION_TIMEOUT, this.plugin.deleteToken())
      .catch(() => this.logs.errorLog(LOG_TAG, 'deleteToken KO'))
      .finally(() => (this.deletion = undefined));
  }

  private sendToken(token: string): Promise<void> {
    return this.plugin.sendToken(
      this.http.generateUrl(NOTIFICATIONS_API, EndPointId.MICROSERVICES_QMX_OPEN_API),
      this.http.generateUrl(LOGADO_UNICO_API, EndPointId.MICROSERVICES_PUBLIC, [MICROSERVICES_BRAND]),
      this.phoneNumber,
      this.device.getDeviceUuid(),
      token,
    );
  }

  private readonly onLink = (link: string): void => {
    this.urlDeeplinkNotification = link;
    this.followWaitingLink();
  };

  private readonly onHome = (): void => {
    this.loadDeeplink = this.session.signedIn();
    this.followWaitingLink();
  };

  private onNotification(event: unknown): void {
    const { actionId, id, data, notification } = readRecord(event);
    if (actionId === 'tap' || readRecord(data)['actionId'] === 'tap') {
      // The phone opens the app through the message's link, which then arrives like any other link.
      if (!readRecord(notification ?? data)['URL']) this.onLink('');
    } else if (event === 'Recived' || id) {
      this.messages.cleanAll();
      this.bus.publish(AppEvents.refreshNotificationBellCounter);
    }
  }

  private followWaitingLink(): void {
    const link = this.urlDeeplinkNotification;
    if (link === undefined || !this.navCtrl || !this.loadDeeplink || !this.session.signedIn()) return;
    this.urlDeeplinkNotification = undefined;
    // What was read before the message came does not hold it.
    this.messages.cleanAll();
    this.tappedMessageId = readNotificationLink(link).messageId;
    void this.markTappedMessageRead();
    void this.links.translateDeeplinkFromUrlAndNavigate(link, true, this.navCtrl);
  }

  /** The dashboard may be there before the phone is registered, which tells whose message it is. */
  private async markTappedMessageRead(): Promise<void> {
    const messageId = this.tappedMessageId;
    if (!messageId || !this.phoneNumber) return;
    this.tappedMessageId = '';
    await this.messages
      .doPostReadDataRequest(this.phoneNumber, messageId)
      .catch(() => this.logs.errorLog(LOG_TAG, 'message read KO'));
  }
}
