import { Injectable, effect, inject, signal } from '@angular/core';
import { environment } from '@env';
import { BrowserHistory } from './browser-history';

/**
 * Keeps the browser's address and history in step with the page on top of the stack: one history entry
 * for each page above the first. On a phone the address only follows, for reloads and analytics.
 */
@Injectable({ providedIn: 'root' })
export class PageAddress {
  private readonly history = inject(BrowserHistory);
  /** Entries above that of the first page. A reload leaves those of the pages that were open before. */
  private depth = this.history.depth;
  private readonly appName = document.title;
  /** The title of the page on screen, which may change while it is there. */
  readonly title = signal<() => string>(() => '');

  constructor() {
    effect(() => {
      const title = this.title()();
      document.title = title ? `${title} · ${this.appName}` : this.appName;
    });
  }

  /** Tells that the page with this address, at this place of the app's own stack, is on screen. */
  show(address: string, depth: number, title = () => ''): Promise<void> {
    return this.history.change(async () => {
      if (environment.env.browserMode) {
        for (; this.depth > depth; this.depth--) await this.history.goBack(true);
        for (; this.depth < depth; this.depth++) this.history.push(address);
      }
      this.history.replace(address);
      // Only now, or the browser would give it to the entry of the page before.
      this.title.set(title);
    });
  }

  /** Returns to the address of the page beneath the top one, which is about to leave. */
  stepBack(): Promise<void> {
    return this.history.change(async () => {
      if (this.depth) await this.history.goBack(true);
      this.steppedBack();
    });
  }

  /** The browser itself went one entry back. */
  steppedBack(): void {
    this.depth = Math.max(0, this.depth - 1);
  }
}
