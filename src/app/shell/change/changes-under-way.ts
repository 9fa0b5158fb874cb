import { DestroyRef, Injectable, inject } from '@angular/core';
import { AppEvents } from '../events/app-events';
import { onBusEvent } from '../events/event-bus';
import { Notice } from '../overlays/alert-content';

/**
 * Knows whether a change has been sent and not answered yet. Its page stays until then: a customer who left it would
 * miss the result, and might order the same again.
 */
@Injectable({ providedIn: 'root' })
export class ChangesUnderWay {
  /** For each change, what to tell the customer should the session expire before its answer. */
  private readonly running = new Map<Promise<unknown>, Notice>();
  private cutOff?: Notice;
  /** A reload would lose the result as the back key would: the browser asks first. */
  private readonly holdPage = (event: Event) => event.preventDefault();

  constructor() {
    onBusEvent(AppEvents.loginCredentialsExpired, () => (this.cutOff ??= [...this.running.values()].at(-1)));
    inject(DestroyRef).onDestroy(() => removeEventListener('beforeunload', this.holdPage));
  }

  get any(): boolean {
    return this.running.size > 0;
  }

  during<T>(outcome: Promise<T>, whenCutOff: Notice): Promise<T> {
    this.running.set(outcome, whenCutOff);
    addEventListener('beforeunload', this.holdPage);
    return outcome.finally(() => {
      this.running.delete(outcome);
      if (!this.any) removeEventListener('beforeunload', this.holdPage);
    });
  }

  /** What the customer must still read of a change that the expiry of the session has cut off. It is told once. */
  takeCutOff(): Notice | undefined {
    const { cutOff } = this;
    this.cutOff = undefined;
    return cutOff;
  }
}
