import { setTimeout as sleep } from 'node:timers/promises';
import { Page, Request } from '@playwright/test';

/** Gives a function that waits until the page asks for nothing and gets nothing for a whole second. */
export function watchRequests(page: Page): () => Promise<void> {
  let last = 0;
  // Code and pictures are waited for, however slow. Other requests may stay open for good.
  const files = new Set<Request>();
  for (const event of ['request', 'requestfinished', 'requestfailed'] as const) {
    page.on(event as 'request', (request) => {
      last = Date.now();
      if (event === 'request' && ['script', 'image'].includes(request.resourceType())) files.add(request);
      else files.delete(request);
    });
  }
  return async () => {
    last = Date.now();
    while (files.size || Date.now() - last < 1000) {
      await sleep(100);
    }
  };
}
