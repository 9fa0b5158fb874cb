import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { ModalHistory } from '../overlays/modal-history';

/**
 * Keeps the browser's address and history in step with the page on top of the stack: one history entry
 * for each page above the first. On a phone the address only follows, for reloads and analytics.
 */
@Injectable({ providedIn: 'root' })
export class PageAddress {
  private readonly history = inject(ModalHistory);
  private changes: Promise<void> = Promise.resolve();
  private depth = 0;

  /** Tells that the page with this address, at this place of the app's own stack, is on screen. */
  show(address: string, depth: number): Promise<void> {
    this.changes = this.changes.then(() => this.write(address, depth));
    return this.changes;
  }

  /** The browser itself went one entry back. */
  steppedBack(): void {
    this.depth = Math.max(0, this.depth - 1);
  }

  private async write(address: string, depth: number): Promise<void> {
    if (environment.env.browserMode) {
      await this.history.settled();
      for (; this.depth > depth; this.depth--) await this.history.dropEntry();
      for (; this.depth < depth; this.depth++) history.pushState(null, '', address);
    }
    history.replaceState(null, '', address);
  }
}
