/*
 * Fetches the latest messages of a line as a sorted model and marks single messages read. Both
 * requests share a service id, which is also what the cleaning goes by. Marking runs in a fixed
 * order: post, clean, then the event, so that whoever reads again on hearing it does so after the
 * cleaning.
 */
import { Injectable, inject } from '@angular/core';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import { NOTIFICATIONS_API, NOTIFICATIONS_ID } from '@app/shell/http/resource-paths';
import { NotificationMessagesRootModel } from './notification-messages.model';

/**
 * The numbers follow the order of a request's values: the phone number is first for $1, the
 * message id second for $2.
 */
const MESSAGES_PATH = `${NOTIFICATIONS_API}/lines/$1/messages`;

/** The messages that the backend keeps for a line. */
@Injectable({ providedIn: 'root' })
export class NotificationDataProvider {
  private readonly resource = inject(ResourceClient);
  private readonly utils = inject(AppUtilsProvider);
  private readonly bus = inject(EventBus);

  /** The token is for builds whose API layer asks for one. */
  doGetDataRequest(phoneNumber: string, documentId: string, token: string): Promise<NotificationMessagesRootModel> {
    return this.resource.get({
      serviceId: NOTIFICATIONS_ID,
      path: `${MESSAGES_PATH}/latestmessages`,
      values: [phoneNumber],
      endpoint: EndPointId.MICROSERVICES_OPENAPI,
      key: phoneNumber,
      headers: this.utils.createHeaderQmx(token, documentId),
      mock: { suffix: 'Get' },
      // A body that is no record, or has no list of messages, gives an empty model and not an
      // error.
      read: (body) => new NotificationMessagesRootModel(body),
    });
  }

  /** Marks a message read, for the inbox, its next visit and the bell. */
  async doPostReadDataRequest(phoneNumber: string, messageId: string): Promise<void> {
    // If this rejects, the method ends here: nothing is cleaned and the bell is not told.
    await this.resource.post({
      serviceId: NOTIFICATIONS_ID,
      path: `${MESSAGES_PATH}/markasread?idmessage=$2`,
      values: [phoneNumber, messageId],
      endpoint: EndPointId.MICROSERVICES_QMX_OPEN_API,
      key: `read${phoneNumber}`,
      body: {},
      timeout: 10000,
      mock: { suffix: 'Read' },
    });
    // Goes by the service and not by a key, as the read is kept under the bare phone number and
    // this post under one that begins with "read".
    this.cleanAll();
    this.bus.publish(AppEvents.refreshNotificationBellCounter);
  }

  cleanAll(): void {
    this.resource.cleanAll(NOTIFICATIONS_ID);
  }
}
