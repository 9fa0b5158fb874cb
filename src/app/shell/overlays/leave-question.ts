import { DestroyRef, Injectable, inject } from '@angular/core';
import { SessionState } from '../session/session-state';
import { Question } from './alert-content';
import { AlertProvider } from './alert.provider';

/**
 * Asked before the customer leaves what must not be left unawares, such as a form in which a payment may be on its way.
 * Whatever leads elsewhere asks here first; the end of the session doesn't.
 */
@Injectable({ providedIn: 'root' })
export class LeaveQuestion {
  private readonly alerts = inject(AlertProvider);
  private readonly session = inject(SessionState);
  private question?: Question;
  private isLeaving = () => true;
  private answer?: Promise<boolean>;
  /** A browser asks before a reload, in its own words. */
  private readonly holdPage = (event: Event) => event.preventDefault();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.drop());
  }

  get isOpen(): boolean {
    return this.isSet && this.isLeaving();
  }

  /** It may be that of a page beneath others. */
  get isSet(): boolean {
    return !!this.question && this.session.signedIn();
  }

  /** It waits for its answer. */
  get isAsked(): boolean {
    return !!this.answer;
  }

  /** Leaving asks this from now on, until `drop`. Where pages may open above it, `isLeaving` says when it counts. */
  set(question: Question, isLeaving = () => true): void {
    this.question = question;
    this.isLeaving = isLeaving;
    addEventListener('beforeunload', this.holdPage);
  }

  /** Closes the question, should it stand on the screen: nobody needs to stay any more. */
  drop(): void {
    if (this.answer) this.alerts.dismissCurrentAlertOverlay();
    this.forget();
  }

  /** The same without touching the screen, where another alert may stand by now. */
  forget(): void {
    this.question = undefined;
    removeEventListener('beforeunload', this.holdPage);
  }

  /** Whoever says yes is not asked again. */
  async mayLeave(): Promise<boolean> {
    if (!this.question || !this.isOpen) return true;
    this.answer ??= this.alerts.ask(this.question).finally(() => (this.answer = undefined));
    const isYes = await this.answer;
    if (isYes) this.drop();
    return isYes;
  }
}
