import { Json, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';

export interface ChatHistoryMessage {
  conversationId: string;
  dialogId: string;
  origin: string;
  text: string;
  sendTime?: Date;
}

/** One page of the stored conversation. */
export interface ChatHistoryModel {
  /** Oldest first. */
  messages: ChatHistoryMessage[];
  /** The last message of the whole conversation. */
  lastOriginMessage: ChatHistoryMessage;
  /** The last exchange was with a live agent. */
  talkedWithLP: boolean;
}

function readMessage(value: Json): ChatHistoryMessage {
  const json = readRecord(value);
  const sendTime = new Date(readText(json['send_time']));
  return {
    conversationId: readText(json['conversation_id']),
    dialogId: readText(json['dialogId']),
    origin: readText(json['from']),
    text: readText(json['message']),
    sendTime: Number.isNaN(sendTime.getTime()) ? undefined : sendTime,
  };
}

export function readChatHistory(body: Json): ChatHistoryModel {
  const json = readRecord(body);
  return {
    messages: readList(json['messages'], readMessage),
    lastOriginMessage: readMessage(json['lastOriginMessage']),
    talkedWithLP: readFlag(json['talkedWithLP']),
  };
}
