import { setTimeout as sleep } from 'node:timers/promises';
import { Page } from '@playwright/test';

/** Gives a function that waits until the page asks for nothing and gets nothing for a whole second. */
export function watchRequests(page: Page): () => Promise<void> {
  let last = 0;
  for (const event of ['request', 'requestfinished', 'requestfailed'] as const) {
    page.on(event as 'request', () => (last = Date.now()));
  }
  return async () => {
    last = Date.now();
    while (Date.now() - last < 1000) {
      await sleep(100);
    }
  };
}
