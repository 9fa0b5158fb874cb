import { Injectable, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { within } from '@app/shell/within';
import { ChatHistoryMessage, ChatHistoryModel } from '../assistant/chat-history.model';
import { CommunicationWithWatsonProvider } from '../assistant/communication-with-watson.provider';
import { ChatbotCmsModel } from '../chatbot/chatbot.cms-model';
import { ChatMessageViewModel, NoticeOrigin } from './chat-row';
import { SPEAKERS, buildViewModelFromHistorical, noticeRow } from './row-building';

const GLANCE_TIMEOUT = 5000;

/** All that was said: the stored history, page by page, and the rows of this visit. */
@Injectable()
export class Transcript {
  private readonly watson = inject(CommunicationWithWatsonProvider);
  private readonly cms = injectCmsModule(new ChatbotCmsModel());

  /** Oldest first. */
  readonly chatbotHistoricalMessages = signal<ChatMessageViewModel[]>([]);
  readonly chatbotMessages = signal<ChatMessageViewModel[]>([]);
  /** Whether the history goes further back than what is shown. */
  readonly older = signal<'none' | 'more' | 'loading' | 'failed'>('none');

  /** What the assistant and the agents have said so far, as the service has it. */
  readonly heard = new Set<string>();

  private oldestTime = 0;
  /** Counts the beginnings, so that a page asked for before the last one is dropped. */
  private beginnings = 0;

  add(...rows: ChatMessageViewModel[]): void {
    if (rows.length) this.chatbotMessages.update((shown) => [...shown, ...rows]);
  }

  remove(row: ChatMessageViewModel): void {
    this.chatbotMessages.update((shown) => shown.filter((other) => other !== row));
  }

  tell(origin: NoticeOrigin, text: string): void {
    if (text) this.add(noticeRow(origin, text));
  }

  tellFailure(): void {
    this.tell('INFOERROR', this.cms.literalMicroError || 'Algo ha fallado. Inténtalo de nuevo.');
  }

  /** Begins anew with the newest page of the history. */
  loadNewest(): Promise<ChatHistoryModel> {
    this.beginnings++;
    this.chatbotHistoricalMessages.set([]);
    this.chatbotMessages.set([]);
    this.heard.clear();
    this.older.set('none');
    return this.getHistorical(Date.now(), true);
  }

  async loadOlder(): Promise<void> {
    if (this.older() === 'none' || this.older() === 'loading') return;
    this.older.set('loading');
    await this.getHistorical(this.oldestTime, false).catch(() => {
      if (this.older() === 'loading') this.older.set('failed');
    });
  }

  /** How things stand, for somebody who waits for it. Gives nothing when it fails. */
  lookAgain(): Promise<ChatHistoryModel | undefined> {
    const newest = this.watson.getData(this.cms.numMessages, String(Date.now()));
    return within(GLANCE_TIMEOUT, newest).catch(() => undefined);
  }

  /** What an agent has said, and the customer hasn't heard. */
  async findMissed(id: string): Promise<ChatMessageViewModel[]> {
    const messages = (await this.lookAgain())?.messages ?? [];
    const isMissed = ({ conversationId, origin, text }: ChatHistoryMessage) =>
      conversationId === id && SPEAKERS.includes(origin) && !this.heard.has(text);
    const missed = messages.filter(isMissed);
    for (const { text } of missed) this.heard.add(text);
    return buildViewModelFromHistorical(missed, true);
  }

  private async getHistorical(before: number, isNewest: boolean): Promise<ChatHistoryModel> {
    const beginning = this.beginnings;
    const page = await this.watson.getData(this.cms.numMessages, String(before));
    if (beginning !== this.beginnings) return page;
    const { messages } = page;
    for (const { text } of messages) this.heard.add(text);
    this.oldestTime = Math.min(before, ...messages.map(({ sendTime }) => sendTime?.getTime() ?? before));
    const isFull = messages.length >= (Number(this.cms.numMessages) || 1);
    this.older.set(isFull && this.oldestTime < before ? 'more' : 'none');
    this.chatbotHistoricalMessages.update((shown) => [...buildViewModelFromHistorical(messages, isNewest), ...shown]);
    return page;
  }
}
