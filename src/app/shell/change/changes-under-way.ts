import { Injectable } from '@angular/core';

/**
 * Knows whether a change has been sent and not answered yet. Its page stays until then: a customer who left it would
 * miss the result, and might order the same again.
 */
@Injectable({ providedIn: 'root' })
export class ChangesUnderWay {
  private count = 0;

  get any(): boolean {
    return this.count > 0;
  }

  during<T>(outcome: Promise<T>): Promise<T> {
    this.count++;
    return outcome.finally(() => this.count--);
  }
}
