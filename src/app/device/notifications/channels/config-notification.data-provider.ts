/*
 * Reads the channels of a line and switches them one at a time. A read keeps its result, and a
 * switch builds the complete list to send from it, so the last read must have been for the line
 * that is being changed. The kept list carries no phone number to tell by.
 */
import { Injectable, inject } from '@angular/core';
import { EndPointId } from '@app/shell/http/endpoints';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { CONFIG_NOTIFICATIONS_ID, NOTIFICATIONS_API } from '@app/shell/http/resource-paths';
import { readRecord } from '@app/shell/json/read-json';
import { ChannelConfigurationModel, readChannels } from './channel-configuration.model';

const request = {
  serviceId: CONFIG_NOTIFICATIONS_ID,
  path: `${NOTIFICATIONS_API}/lines/$1/configurations`,
  endpoint: EndPointId.MICROSERVICES_OPENAPI,
  timeout: 10000,
};

/** Which kinds of message the backend may send to a line. */
@Injectable({ providedIn: 'root' })
export class ConfigNotificationDataProvider {
  private readonly resource = inject(ResourceClient);
  /** The backend takes all channels at once, also those that no screen shows. */
  private channels: readonly ChannelConfigurationModel[] = [];

  async doGetRequest(phoneNumber: string): Promise<readonly ChannelConfigurationModel[]> {
    this.channels = await this.resource.get({
      ...request,
      values: [phoneNumber],
      key: phoneNumber,
      mock: { suffix: 'get', delay: 1000 },
      read: readChannels,
      // A list under "config" is a success even when it is empty; without one, isRefusal decides.
      isSuccess: (_, body) => Array.isArray(readRecord(body)['config']) || !isRefusal(body),
    });
    return this.channels;
  }

  /** Switches one channel of those that were read last. */
  async doPostDataRequest(phoneNumber: string, channelId: string, subscribed: boolean): Promise<void> {
    // This also stops a switch before the first read, when the list is still empty, and nothing is
    // sent.
    if (!this.channels.some(({ id }) => id === channelId)) throw new Error('unknown channel');
    // Builds a new list: with channels A and B, switching B off sends A's record as it came and
    // B's with "subscribed" set to false and its other fields kept.
    const channels = this.channels.map((channel) =>
      channel.id === channelId ? new ChannelConfigurationModel({ ...channel.record, subscribed }) : channel,
    );
    await this.resource.post({
      ...request,
      values: [phoneNumber],
      key: phoneNumber,
      body: { config: channels.map(({ record }) => record) },
      mock: { suffix: 'post' },
    });
    // Comes after the await, so a failed post leaves the kept list as it was read.
    this.channels = channels;
    this.resource.clean(CONFIG_NOTIFICATIONS_ID, phoneNumber);
  }
}
