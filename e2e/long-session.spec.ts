import { CDPSession, Page } from '@playwright/test';
import { watchRequests } from '../scripts/support/rest';
import { openPage } from './support/open-page';
import { usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

const LINE = '600100101';
const ROUNDS = 5;
const pageIds = [
  'myLine',
  'myLines',
  'myConsumptions',
  'myInvoices',
  'notifications',
  'lineSettings',
  'myOffers',
  'changeRate',
  'paginabasica_chatbot',
  'myAccount',
];

declare global {
  interface Window {
    runningTimers: Set<number>;
  }
}

/** Runs in the page. */
function countTimers(): void {
  const running = (window.runningTimers = new Set<number>());
  const { setTimeout, setInterval, clearTimeout } = window as Window;
  const keep = (id: number) => (running.add(id), id);
  const clear = (id: number) => (running.delete(id), clearTimeout(id));
  Object.assign(window, {
    setTimeout(handler: (...values: unknown[]) => void, delay?: number, ...values: unknown[]) {
      const id: number = setTimeout(() => (running.delete(id), handler(...values)), delay);
      return keep(id);
    },
    setInterval: (...values: Parameters<Window['setInterval']>) => keep(setInterval(...values)),
    clearTimeout: clear,
    clearInterval: clear,
  });
}

/** What is left when the time-outs have run out. Nodes count also when they are off the page and something holds them. */
async function leftOver(page: Page, devtools: CDPSession) {
  await page.clock.fastForward('02:00');
  await page.clock.runFor(1000);
  // What one collection sets free may hold more.
  for (let count = 0; count < 3; count++) await devtools.send('HeapProfiler.collectGarbage');
  const { nodes, jsEventListeners: listeners } = await devtools.send('Memory.getDOMCounters');
  return { nodes, listeners, timers: await page.evaluate(() => window.runningTimers.size) };
}

test('fifty pages that were opened and left leave nothing behind', { tag: '@phone' }, async ({ page, face }) => {
  test.slow();
  const rest = watchRequests(page);
  await page.clock.install();
  await page.addInitScript(countTimers);
  const devtools = await page.context().newCDPSession(page);
  // By locators, which unlike handles hold no node.
  const onTop = page.locator('page-cms-content');

  async function walkRound(linger?: () => Promise<void>): Promise<void> {
    for (const id of pageIds) {
      await openPage(page, face, id, LINE);
      await expect(onTop.locator('.column > *').first(), id).toBeAttached();
      await expect(onTop.locator('.spinner'), id).toHaveCount(0);
      await linger?.();
      await onTop.getByRole('button', { name: 'Volver' }).click();
      await expect(onTop).toHaveCount(0);
    }
    await expect(usageLink(page)).toBeVisible();
  }

  await page.goto('/');
  await signIn(page);
  // The first time brings code, styles and icons, which stay. An icon has nodes too, so all must have come.
  await walkRound(rest);
  // The browser keeps some pictures of the last pages, and more of them when it is hurried.
  await walkRound();
  await rest();
  const before = await leftOver(page, devtools);
  for (let round = 0; round < ROUNDS; round++) await walkRound();

  await expect(async () => {
    const after = await leftOver(page, devtools);
    for (const key of ['nodes', 'listeners', 'timers'] as const)
      // The browser itself may keep a node or two. What a page leaves behind, it leaves in each round.
      expect(after[key], key).toBeLessThan(before[key] + ROUNDS);
  }).toPass({ timeout: 10_000 });
});
