import { Json, JsonRecord, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';

/** A kind of message that the customer may switch off. */
export class ChannelConfigurationModel {
  readonly id: string;
  readonly subscribed: boolean;

  /** The record also holds what the app only hands back: order, frequencies and the like. */
  constructor(readonly record: JsonRecord) {
    this.id = readText(record['id']);
    this.subscribed = readFlag(record['subscribed']);
  }
}

/** Throws unless the answer names every channel: all of them go back with each change. */
export function readChannels(json: Json): ChannelConfigurationModel[] {
  const { config } = readRecord(json);
  const channels = readList(config, (channel) => new ChannelConfigurationModel(readRecord(channel)));
  if (!Array.isArray(config) || channels.some(({ id }) => !id)) throw new Error('the answer lacks the channels');
  return channels;
}
