import { Injectable } from '@angular/core';

/** A browser that has no entry to go back to never answers. */
const STEP_TIMEOUT = 1000;

/** Hears the browser's answer to the step back that is under way. */
let onAnswer: ((event?: Event) => void) | undefined;

// Added while the app loads, so that it comes before every other listener and can keep an answer from them.
window.addEventListener('popstate', (event) => onAnswer?.(event));

/**
 * The browser's history entries of the open modals, one each. The browser goes back some time after
 * it is asked, and swallows a second request made meanwhile: steps are taken one after the other.
 */
@Injectable({ providedIn: 'root' })
export class ModalHistory {
  private steps: Promise<void> = Promise.resolve();
  private waiting = 0;

  /** Resolves when no step back is under way. An address written before would land on the wrong entry. */
  settled(): Promise<void> {
    return this.steps;
  }

  addEntry(): void {
    if (this.waiting) void this.enqueue(async () => history.pushState(null, ''));
    else history.pushState(null, '');
  }

  /** One step back, which the app answers by closing the top modal. */
  stepBack(): Promise<void> {
    return this.enqueue(() => this.goBack(false));
  }

  /** Takes away the entry of a modal that is closed already; the rest of the app doesn't hear of it. */
  dropEntry(): Promise<void> {
    return this.enqueue(() => this.goBack(true));
  }

  private enqueue(step: () => Promise<void>): Promise<void> {
    this.waiting++;
    this.steps = this.steps.then(step).finally(() => this.waiting--);
    return this.steps;
  }

  private goBack(silent: boolean): Promise<void> {
    return new Promise((resolve) => {
      const timer = setTimeout(() => onAnswer?.(), STEP_TIMEOUT);
      onAnswer = (event) => {
        onAnswer = undefined;
        clearTimeout(timer);
        if (silent) event?.stopImmediatePropagation();
        resolve();
      };
      history.back();
    });
  }
}
