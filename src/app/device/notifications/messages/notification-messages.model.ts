import dayjs from 'dayjs';
import { Json, readList, readNumber, readRecord, readText } from '@app/shell/json/read-json';

const UNREAD = 1;
const DAY_FORMAT = 'YYYY-MM-DD';

const readMoment = (value: unknown): Date => {
  const moment = new Date(readText(value));
  return Number.isNaN(moment.getTime()) ? new Date() : moment;
};

/** A message that was sent to a line. Its day and hour are those of the backend's clock, UTC, on every phone. */
export class NotificationMessageModel {
  readonly id: string;
  readonly date: Date;
  readonly title: string;
  readonly message: string;
  readonly attributes: readonly { key: string; value: string }[];
  private readonly state: number;

  constructor(json: Json) {
    const message = readRecord(json);
    this.id = readText(message['idMessage']);
    this.date = readMoment(message['date']);
    this.title = readText(message['title']);
    this.message = readText(message['body']);
    this.state = readNumber(message['state']);
    this.attributes = readList(message['attributes'], (attribute) => {
      const { key, value } = readRecord(attribute);
      return { key: readText(key), value: readText(value) };
    });
  }

  /** Such as 2023-11-06. */
  get day(): string {
    return this.date.toISOString().slice(0, DAY_FORMAT.length);
  }

  /** Such as 13:57. */
  get hour(): string {
    return this.date.toISOString().slice(11, 16);
  }

  isMessageRead(): boolean {
    return this.state !== UNREAD;
  }

  /** Whether the message is at most that many months old. Without a number of months every message is. */
  isDateInTime(months: number): boolean {
    if (!months) return true;
    const today = new Date().toISOString().slice(0, DAY_FORMAT.length);
    return this.day >= dayjs(today).subtract(months, 'month').format(DAY_FORMAT);
  }
}

interface NotificationMessageGroup {
  /** Such as 2023-11-06. */
  day: string;
  messages: NotificationMessageModel[];
}

/** The latest messages of a line, the newest first. */
export class NotificationMessagesRootModel {
  private readonly messages: readonly NotificationMessageModel[];

  constructor(json?: Json) {
    this.messages = readList(readRecord(json)['messages'], (message) => new NotificationMessageModel(message)).sort(
      (one, other) => other.date.getTime() - one.date.getTime(),
    );
  }

  getMessagesFilteredByDate(months: number): NotificationMessageModel[] {
    return this.messages.filter((message) => message.isDateInTime(months));
  }

  getMessageGroupsByDate(months: number): NotificationMessageGroup[] {
    const groups: NotificationMessageGroup[] = [];
    for (const message of this.getMessagesFilteredByDate(months)) {
      const group = groups.at(-1);
      if (group?.day === message.day) group.messages.push(message);
      else groups.push({ day: message.day, messages: [message] });
    }
    return groups;
  }
}
