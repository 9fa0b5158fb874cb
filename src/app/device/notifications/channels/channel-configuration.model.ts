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

export const readChannels = (json: Json): ChannelConfigurationModel[] =>
  readList(readRecord(json)['config'], (channel) => new ChannelConfigurationModel(readRecord(channel)));
