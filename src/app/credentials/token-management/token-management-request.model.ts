import { Json, JsonRecord, readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';

/** What is to be encrypted, for whom; the answer has the same form. */
export class TokenManagementRequestModel {
  constructor(
    readonly eventType = '',
    readonly channelName = '',
    readonly token = '',
  ) {}

  static read(json: Json): TokenManagementRequestModel {
    const answer = readRecord(json);
    const channel = readRecord(answer['channel']);
    return new TokenManagementRequestModel(
      readText(answer['eventType']),
      readText(channel['name']),
      readText(answer['token']),
    );
  }

  toJson(): JsonRecord {
    const { eventType, channelName, token } = this;
    return {
      ...withoutEmpty({ eventType }),
      channel: withoutEmpty({ name: channelName }),
      ...withoutEmpty({ token }),
      relatedParty: [{ role: 'Client Credentials' }],
    };
  }
}
