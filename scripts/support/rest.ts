import { setTimeout as sleep } from 'node:timers/promises';
import { Page } from '@playwright/test';

/** Gives a function that waits until the page has asked for nothing and got nothing for a while. */
export function watchRequests(page: Page): () => Promise<void> {
  let last = Date.now();
  for (const event of ['request', 'requestfinished', 'requestfailed'] as const) {
    page.on(event as 'request', () => (last = Date.now()));
  }
  return async () => {
    while (Date.now() - last < 1000) {
      await sleep(100);
    }
  };
}
