import { Injectable, WritableSignal, inject, signal } from '@angular/core';
import { SessionState } from '@app/shell/session/session-state';
import { ChatHistoryModel } from '../assistant/chat-history.model';
import { CustomerRow } from './chat-row';
import { Transcript } from './transcript';

/** At most, the phone's from the server's. */
const CLOCKS_DIFFER_BY = 300_000;

/** What earlier visits to the chat have left behind. */
@Injectable({ providedIn: 'root' })
class EarlierVisits {
  /** What customers had written, by their document. */
  readonly written = new Map<string, CustomerRow[]>();
  private readonly drafts = new Map<string, WritableSignal<string>>();
  /** Settles when the last chat has sent all that it still had for an agent. */
  lastQueue: Promise<unknown> = Promise.resolve();

  draftOf(document: string): WritableSignal<string> {
    if (!this.drafts.has(document)) this.drafts.set(document, signal(''));
    return this.drafts.get(document)!;
  }
}

/** Messages leave one after the other, since each answer says where the next one goes, and with what context. */
@Injectable()
export class Outbox {
  private readonly transcript = inject(Transcript);
  private readonly earlier = inject(EarlierVisits);
  private readonly document = inject(SessionState).document;
  private readonly owner = this.document();
  private queue: Promise<unknown> = Promise.resolve();
  /** What stands in the field, and is there again on return. */
  readonly draft = this.earlier.draftOf(this.owner);

  /** Not after the session's end. */
  get isSameCustomer(): boolean {
    return this.document() === this.owner;
  }

  /** Tells whether the message has arrived. */
  add(send: () => boolean | Promise<boolean>): Promise<boolean> {
    const delivery = this.queue.then(send);
    this.queue = delivery;
    return delivery;
  }

  /** From here on messages wait for this alone. Those that stand in the queue still get their turn. */
  startAfter(first: Promise<unknown> = Promise.resolve()): void {
    this.queue = first;
  }

  /** The same, and for what the visit before still had to send. */
  startAfterLastVisit(first: Promise<unknown>): void {
    this.queue = Promise.all([first, this.earlier.lastQueue]);
  }

  whenSent(): Promise<unknown> {
    return this.queue;
  }

  /** The visit ends. What nobody has got by the next one stands there again. */
  leave(): void {
    this.earlier.lastQueue = this.queue;
    const rows = this.transcript.chatbotMessages().filter((row) => row.kind === 'customer');
    this.earlier.written.set(this.owner, [...(this.earlier.written.get(this.owner) ?? []), ...rows]);
  }

  showUndelivered(history?: ChatHistoryModel): void {
    const rows = this.earlier.written.get(this.owner) ?? [];
    this.earlier.written.delete(this.owner);
    const heard = history?.messages.filter(({ origin }) => origin === 'CONSUMER') ?? [];
    // A message whose answer was late or lost may have arrived. Each that has stands for one row: some are written twice.
    const isHeard = (row: CustomerRow) => {
      const found = heard.findIndex(
        ({ text, sendTime }) => text === row.text && Number(row.sendTime) - Number(sendTime) < CLOCKS_DIFFER_BY,
      );
      return found >= 0 && heard.splice(found, 1).length > 0;
    };
    const isSent = (row: CustomerRow) => row.delivery() === 'sent';
    rows.filter(isSent).forEach(isHeard);
    this.transcript.add(...rows.filter((row) => !isSent(row) && !isHeard(row)));
  }
}
