import { Injectable } from '@angular/core';
import { Notice } from '../overlays/alert-content';

/**
 * Knows whether a change has been sent and not answered yet. Its page stays until then: a customer who left it would
 * miss the result, and might order the same again.
 */
@Injectable({ providedIn: 'root' })
export class ChangesUnderWay {
  /** What the customer must still read of a change that the end of the session has cut off. */
  cutOff?: Notice;
  private count = 0;

  get any(): boolean {
    return this.count > 0;
  }

  during<T>(outcome: Promise<T>): Promise<T> {
    this.count++;
    return outcome.finally(() => this.count--);
  }
}
