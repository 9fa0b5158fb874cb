import { DestroyRef, Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { AppEvents } from '../events/app-events';
import { onBusEvent } from '../events/event-bus';
import { Notice } from '../overlays/alert-content';

/**
 * Knows whether a change has been sent and not answered yet, and how many have been made. The page of a change stays
 * until its answer: a customer who left it would miss the result, and might order the same again.
 */
@Injectable({ providedIn: 'root' })
export class ChangesUnderWay {
  /** For each change, what to tell the customer should the session expire before its answer. */
  private readonly running = new Map<Promise<unknown>, Notice>();
  /** What else they must not miss: how a change ended, as long as the notice about it is open, or what it waits for. */
  private readonly unread = new Set<Notice>();
  private cutOff?: Notice;
  private readonly open = new Set<Promise<unknown>>();
  /** Grows with each change that was made, or may have been. What was read before the last one may be untrue. */
  made = 0;
  /** How many of them got no answer: nobody knows what is true until it has been read again. */
  lost = 0;
  readonly answerLost = new Subject<void>();
  /** A reload would lose the result as the back key would: the browser asks first. */
  private readonly holdPage = (event: Event) => event.preventDefault();

  constructor() {
    onBusEvent(AppEvents.loginCredentialsExpired, () => {
      this.cutOff ??= [...this.unread, ...this.running.values()].at(-1);
    });
    inject(DestroyRef).onDestroy(() => removeEventListener('beforeunload', this.holdPage));
  }

  get any(): boolean {
    return this.running.size > 0;
  }

  /** The session has ended before they could read how one has. */
  get isCutOff(): boolean {
    return !!this.cutOff;
  }

  /** The customer has read how each has ended, and none might be made twice if the app forgot of it. */
  get areSettled(): boolean {
    return !this.any && !this.unread.size && !this.cutOff && !this.lost;
  }

  /** From its question to its last notice. */
  whileAt<T>(change: Promise<T>): Promise<T> {
    this.open.add(change);
    return change.finally(() => this.open.delete(change));
  }

  /** A change is about what was on screen as it began: whatever else would alter that waits. */
  async allClosed(): Promise<void> {
    while (this.open.size) await Promise.allSettled(this.open);
  }

  during<T>(outcome: Promise<T>, whenCutOff: Notice): Promise<T> {
    this.running.set(outcome, whenCutOff);
    addEventListener('beforeunload', this.holdPage);
    return outcome.finally(() => {
      this.running.delete(outcome);
      if (!this.any) removeEventListener('beforeunload', this.holdPage);
    });
  }

  /** The end of the session closes notices and questions with everything else: this one is told on the way back in. */
  whileOpen<T>(notice: Notice, closed: Promise<T>): Promise<T> {
    this.unread.add(notice);
    return closed.finally(() => this.unread.delete(notice));
  }

  /** What the customer must still read of a change when the session has expired meanwhile. It is told once. */
  takeCutOff(): Notice | undefined {
    const { cutOff } = this;
    this.cutOff = undefined;
    return cutOff;
  }
}
