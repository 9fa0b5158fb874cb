import { signal } from '@angular/core';
import { ChatHistoryMessage } from '../assistant/chat-history.model';
import { LivePersonMessageModel } from '../live-agent/live-person.model';
import { BubbleRow, ChatMessageViewModel, CustomerRow, NoticeOrigin, NoticeRow } from './chat-row';
import { readAttachment, readMessageParts } from './message-parts';

export const ASSISTANT = 'WATSON';

export const AGENTS = ['agent', 'HUMANAGENT'];
/** The service relays messages of other senders too, which are not for the customer. */
const SPEAKERS = [ASSISTANT, ...AGENTS];
const STORED_NOTICES: NoticeOrigin[] = ['INFOWATSON', 'INFOAGENT', 'INFOERROR'];

type Sender = Pick<BubbleRow, 'origin' | 'urlAvatar' | 'sendTime'>;

export const noticeRow = (origin: NoticeOrigin, text: string, sendTime = new Date()): NoticeRow => ({
  kind: 'notice',
  origin,
  text,
  sendTime,
});

export const buildViewModelFromUser = (text: string): CustomerRow => ({
  kind: 'customer',
  text,
  sendTime: new Date(),
  delivery: signal('sending'),
});

function rowsOf(text: string, sender: Sender, conversationId = ''): ChatMessageViewModel[] {
  const attachment = readAttachment(text, conversationId);
  const { html, choice } = readMessageParts(attachment ? attachment.caption : text);
  const rows: ChatMessageViewModel[] = [];
  if (SPEAKERS.includes(sender.origin)) {
    if (attachment) rows.push({ kind: 'bubble', ...sender, html: '', attachment });
    if (html) rows.push({ kind: 'bubble', ...sender, html });
  }
  if (choice) rows.push({ kind: 'options', sendTime: sender.sendTime, ...choice, chosen: signal('') });
  return rows;
}

export function buildViewModelFromWatson(texts: string[]): ChatMessageViewModel[] {
  const sender = { origin: ASSISTANT, urlAvatar: '', sendTime: new Date() };
  return texts.flatMap((text) => {
    const rows = rowsOf(text, sender);
    const buttons = rows.filter((row) => row.kind === 'options' && row.extractMode !== 'select');
    // The assistant asks in a text of its own: what stands beside its buttons is for channels that have none.
    return buttons.length ? buttons : rows;
  });
}

export function buildViewModelFromLivePerson(unread: LivePersonMessageModel): ChatMessageViewModel[] {
  const { message, sendTime, from, urlAvatar, conversationId } = unread;
  if (!message || !sendTime) return [];
  return rowsOf(message, { origin: from, urlAvatar, sendTime: new Date() }, conversationId);
}

/** Only the last message of the newest page may still be answered. */
export function buildViewModelFromHistorical(
  messages: ChatHistoryMessage[],
  isNewest: boolean,
): ChatMessageViewModel[] {
  return messages.flatMap(({ origin, text, sendTime, conversationId }, index): ChatMessageViewModel[] => {
    if (!text || !sendTime || !conversationId) return [];
    if (origin === 'CONSUMER') return [{ kind: 'customer', text, sendTime, delivery: signal('sent') }];
    const notice = STORED_NOTICES.find((stored) => stored === origin);
    if (notice) return [noticeRow(notice, text, sendTime)];
    const rows = rowsOf(text, { origin, urlAvatar: '', sendTime }, conversationId);
    return isNewest && index === messages.length - 1 ? rows : rows.filter(({ kind }) => kind !== 'options');
  });
}
