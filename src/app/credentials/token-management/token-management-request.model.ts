import { Json, JsonRecord, readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';

/** What a token is for, and the contacts of whom it is about; the answer has the same form. */
export class TokenManagementRequestModel {
  constructor(
    readonly eventType = '',
    readonly channelName = '',
    readonly token = '',
    private readonly phoneNumbers: readonly string[] = [],
    private readonly email = '',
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
    const { eventType, channelName, token, phoneNumbers, email } = this;
    const contactMedium = [
      ...phoneNumbers.map((phoneNumber) => ({ mediumType: 'PhoneNumber', characteristic: { phoneNumber } })),
      ...(email ? [{ mediumType: 'E-mail', characteristic: { emailAddress: email } }] : []),
    ];
    return {
      ...withoutEmpty({ eventType }),
      channel: withoutEmpty({ name: channelName }),
      ...withoutEmpty({ token }),
      relatedParty: [{ role: 'Client Credentials', ...(contactMedium.length && { contactMedium }) }],
    };
  }
}
