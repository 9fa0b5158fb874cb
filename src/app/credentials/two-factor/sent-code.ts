import { Injectable, inject } from '@angular/core';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { within } from '@app/shell/within';

const KEY = 'sentCode';
const ASKED_FOR = 10 * 60_000;

interface Sending {
  document: string;
  operation: string;
  receiver: string;
  sentAt: number;
}

/**
 * Where the latest code has gone, but never the code. Phones end the app while the customer reads their mail, and
 * another code would make the one that they come back with worth nothing. The sign-out empties the store.
 */
@Injectable({ providedIn: 'root' })
export class SentCode {
  private readonly store = inject(LocalStoreUtilsProvider);

  note(document: string, operation: string, receiver: string): void {
    this.store.set<Sending>(KEY, { document, operation, receiver, sentAt: Date.now() }).catch(() => undefined);
  }

  /** Who may have it by now. Never rejects, nor waits long for the store: then another code is sent. */
  async findReceiver(document: string, operation: string): Promise<string | undefined> {
    const sent = await within(1000, this.store.get<Sending>(KEY)).catch(() => undefined);
    const isIt = sent?.document === document && sent.operation === operation && Date.now() - sent.sentAt < ASKED_FOR;
    return isIt ? sent.receiver : undefined;
  }

  forget(): void {
    this.store.remove(KEY).catch(() => undefined);
  }
}
