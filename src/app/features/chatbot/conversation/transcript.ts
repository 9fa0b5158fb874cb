import { Injectable, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { within } from '@app/shell/within';
import { ChatHistoryMessage, ChatHistoryModel } from '../assistant/chat-history.model';
import { CommunicationWithWatsonProvider } from '../assistant/communication-with-watson.provider';
import { ChatbotCmsModel } from '../chatbot/chatbot.cms-model';
import { ChatMessageViewModel, NoticeOrigin } from './chat-row';
import { AGENTS, buildViewModelFromHistorical, noticeRow } from './row-building';

const GLANCE_TIMEOUT = 5000;

/** The history may keep a message in another form: without its markup, say. */
const wordsOf = (text: string) =>
  new DOMParser().parseFromString(text, 'text/html').body.textContent.replace(/\s/g, '') || text;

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

  /** The words of all that agents have said so far, each time that they did. */
  private heard: string[] = [];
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
    this.heard = [];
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

  hear(texts: string[]): void {
    this.heard.push(...texts.map(wordsOf));
  }

  /** What an agent has said, and the customer hasn't heard. */
  async findMissed(id: string): Promise<ChatMessageViewModel[]> {
    const messages = (await this.lookAgain())?.messages ?? [];
    const heard = [...this.heard];
    const isHeard = (text: string) => {
      const found = heard.indexOf(wordsOf(text));
      return found >= 0 && heard.splice(found, 1).length > 0;
    };
    const isMissed = ({ conversationId, origin, text }: ChatHistoryMessage) =>
      conversationId === id && AGENTS.includes(origin) && !isHeard(text);
    const missed = messages.filter(isMissed);
    this.hear(missed.map(({ text }) => text));
    return buildViewModelFromHistorical(missed, true);
  }

  private async getHistorical(before: number, isNewest: boolean): Promise<ChatHistoryModel> {
    const beginning = this.beginnings;
    const page = await this.watson.getData(this.cms.numMessages, String(before));
    if (beginning !== this.beginnings) return page;
    const { messages } = page;
    this.hear(messages.filter(({ origin }) => AGENTS.includes(origin)).map(({ text }) => text));
    this.oldestTime = Math.min(before, ...messages.map(({ sendTime }) => sendTime?.getTime() ?? before));
    const isFull = messages.length >= (Number(this.cms.numMessages) || 1);
    this.older.set(isFull && this.oldestTime < before ? 'more' : 'none');
    this.chatbotHistoricalMessages.update((shown) => [...buildViewModelFromHistorical(messages, isNewest), ...shown]);
    return page;
  }
}
