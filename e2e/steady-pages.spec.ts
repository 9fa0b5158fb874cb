import type { Page } from '@playwright/test';
import { Television, openPage } from './support/open-page';
import { setSwitch } from './support/sandbox';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** Whatever is no file: the backend's answers come well after the page that asks for them. */
const BACKEND = String.raw`/^(?!.*(\.(js|css|svg|json|html)|/sandbox/))./`;

const visits: { customer: string; line: string; tv?: Television; hubs: string[] }[] = [
  { customer: '12345678Z', line: '600100101', hubs: ['myLine', 'myLines', 'myInvoices', 'myOffers', 'simManagement'] },
  { customer: '12345678Z', line: '600100102', hubs: ['huchaDatos'] },
  { customer: '12345678Z', line: '910100100', hubs: ['myLine', 'lineSettings', 'contractProducts', 'myWifi'] },
  { customer: '12345678Z', line: '610100103', hubs: ['myLine', 'myDocumentation'] },
  { customer: '12345678Z', line: '910100100', tv: 'tv', hubs: ['myLine'] },
  { customer: '12345678Z', line: '910100100', tv: 'bvtv', hubs: ['myLine'] },
  { customer: '33333333P', line: '600800801', hubs: ['myInvoices', 'ordersInProgress', 'myAccount', 'helpCenter'] },
];

/** Runs in the page: notes each part of it that is pushed up or down by more than a rounding. */
function noteShifts(): void {
  interface Source {
    node: Node | null;
    previousRect: DOMRect;
    currentRect: DOMRect;
  }
  const shifts: string[] = [];
  Object.assign(window, { shifts });
  new PerformanceObserver((list) => {
    const sources = list.getEntries().flatMap((entry) => (entry as unknown as { sources: Source[] }).sources);
    for (const { node, previousRect, currentRect } of sources) {
      const part = (node instanceof Element ? node : node?.parentElement)?.closest('.column, .column > *');
      const distance = Math.round(currentRect.y - previousRect.y);
      // The search for SIMs to activate ends its page with a bare spinner, which may move.
      if (part?.matches('.column > :has(sim-order-rows > .spinner)')) continue;
      if (part && Math.abs(distance) > 4) shifts.push(`${part.localName} by ${distance} px`);
    }
  }).observe({ type: 'layout-shift' });
}

/** Gives what has moved since it was last asked, once every answer is there and painted. */
async function watchShifts(page: Page): Promise<() => Promise<string[]>> {
  const pending = new Set<unknown>();
  page.on('request', (request) => pending.add(request));
  page.on('requestfinished', (request) => pending.delete(request));
  page.on('requestfailed', (request) => pending.delete(request));
  await page.addInitScript(noteShifts);
  return async () => {
    const waits = page.locator('.spinner, .placeholder').locator('visible=true');
    await expect.poll(async () => (await waits.count()) + pending.size, { intervals: [100] }).toBe(0);
    return page.evaluate(async () => {
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      return (window as unknown as { shifts: string[] }).shifts.splice(0);
    });
  };
}

for (const { customer, line, tv, hubs } of visits) {
  test(`nothing jumps on the dashboard and the hubs of ${tv ?? line}`, async ({ page, face, sandboxUrl }) => {
    // Only what is in view counts as shifted.
    await page.setViewportSize({ width: page.viewportSize()!.width, height: 1100 });
    await setSwitch(sandboxUrl, { path: BACKEND, delay: 400 });
    const takeShifts = await watchShifts(page);
    await page.goto('/');
    await signIn(page, customer);
    await expect(page.locator('page-home .card').first()).toBeVisible();
    expect.soft(await takeShifts(), 'dashboard').toEqual([]);

    const onTop = page.locator('page-cms-content');
    for (const hub of hubs) {
      await openPage(page, face, hub, line, tv);
      if (tv) await expect(onTop.locator('h1')).toHaveText('Mi televisión');
      await expect(onTop.locator('.card').first()).toBeVisible();
      expect.soft(await takeShifts(), hub).toEqual([]);
      await onTop.getByRole('button', { name: 'Volver' }).click();
      await expect(onTop).toHaveCount(0);
    }
  });
}

test(
  'a block that gets no answer does not keep back what stands below it',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await setSwitch(sandboxUrl, { path: 'ACUMULA_DATOS', hang: true });
    await openPage(page, face, 'huchaDatos', '600100101');
    await expect(page.locator('link-share-gigas').getByRole('button')).toBeVisible();
    await expect(page.locator('mega-deposit-activation').getByRole('status')).toBeVisible();
  },
);
