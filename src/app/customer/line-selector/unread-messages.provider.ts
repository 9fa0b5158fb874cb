/*
 * Asks the inbox for the customer's messages and publishes how many recent ones are unread.
 * `refresh` numbers its requests and `countUnread` does the asking, so overlapping calls end with
 * the count of the latest one.
 */
import { Injectable, inject, signal } from '@angular/core';
import { LoginProvider } from '@app/signin/login.provider';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { NOTIFICATION_INBOX } from './unread-messages';

/** Counts the messages that the customer has not read. */
@Injectable()
export class UnreadMessagesProvider {
  private readonly login = inject(LoginProvider);
  private readonly customerView = inject(CustomerViewProvider);
  /**
   * Optional: without an inbox the count stays at 0.
   */
  private readonly inbox = inject(NOTIFICATION_INBOX, { optional: true });
  private readonly unread = signal(0);
  private latest = 0;

  /** 0 also while nobody can tell. */
  readonly count = this.unread.asReadonly();

  async refresh(months: number, askAgain = false): Promise<void> {
    const request = ++this.latest;
    // A failed request counts as 0 and doesn't reject, which matters because the selector doesn't
    // await `refresh`.
    const count = await this.countUnread(months, askAgain).catch(() => 0);
    // If request 2 answers after request 3 has started, its number no longer matches and its count
    // is dropped.
    if (request === this.latest) this.unread.set(count);
  }

  private async countUnread(months: number, askAgain: boolean): Promise<number> {
    const inbox = await this.inbox?.();
    // Clears before asking, or the request below could be answered from what was kept.
    if (askAgain) inbox?.cleanAllGet();
    const { documentId } = this.customerView.getCustomerPersonalData();
    const messages = await inbox?.getLastNotifications(this.login.getPersonalDataPhoneNumber(), documentId);
    const recent = messages?.getMessagesFilteredByDate(months) ?? [];
    return recent.filter((message) => !message.isMessageRead()).length;
  }
}
