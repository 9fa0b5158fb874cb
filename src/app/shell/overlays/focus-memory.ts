import { Injectable } from '@angular/core';

const OVERLAYS = 'ion-alert, ion-loading, ion-toast';

/**
 * Knows which control of the page had the focus last. The framework gives the focus back to what had it when
 * an alert opened; that is often a spinner, which is gone when the alert closes.
 */
@Injectable({ providedIn: 'root' })
export class FocusMemory {
  private control?: HTMLElement;

  constructor() {
    document.addEventListener('focusin', ({ target }) => {
      if (target instanceof HTMLElement && !target.closest(OVERLAYS)) this.control = target;
    });
  }

  returnAfter(closed: Promise<void>): void {
    void closed.then(() => {
      const focusIsLost = !document.activeElement || document.activeElement === document.body;
      if (focusIsLost && !document.querySelector(OVERLAYS)) this.control?.focus();
    });
  }
}
