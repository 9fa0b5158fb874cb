import type { Page } from '@playwright/test';
import { findChromium } from '../scripts/support/chromium';
import { openPage } from './support/open-page';
import { home, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({
  contextOptions: { reducedMotion: 'reduce' },
  // The customer's own setting, at twice the usual size, on the smallest phone.
  launchOptions: { executablePath: findChromium(), args: ['--blink-settings=defaultFontSize=32'] },
  viewport: { width: 320, height: 740 },
});

/** Runs in the page: names what is cut off, leaves its card or the screen, or lies over another text. */
function findFaults(): string[] {
  const faults = new Set<string>();
  const lines: { name: string; box: DOMRect; layer: Element }[] = [];
  const isVisible = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !element.closest('.visually-hidden, script, style');

  /** Looks outwards as far as something scrolls, or stands above the rest. */
  function judge(name: string, box: DOMRect, start: Element, isText: boolean): Element {
    let isOnCard = false;
    for (let around = start; around !== document.body; around = around.parentElement!) {
      const { backgroundColor, display, overflowX, overflowY, position } = getComputedStyle(around);
      if (display === 'inline' || display === 'contents') continue;
      const edge = around.getBoundingClientRect();
      const isWide = box.left < edge.left - 2 || box.right > edge.right + 2;
      const isHigh = isText && (box.top < edge.top - 3 || box.bottom > edge.bottom + 3);
      if (around.matches('ion-content, .ion-page') && isWide) faults.add(`${name} leaves the screen`);
      if (around.matches('ion-content, .ion-page') || /auto|scroll/.test(overflowX + overflowY)) return around;
      if ((isWide && overflowX !== 'visible') || (isHigh && overflowY !== 'visible')) faults.add(`${name} is cut off`);
      if (!isOnCard && backgroundColor !== 'rgba(0, 0, 0, 0)') {
        isOnCard = true;
        if (isWide || isHigh) faults.add(`${name} leaves its card`);
      }
      if (position === 'fixed' || position === 'sticky') return around;
    }
    return document.body;
  }

  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode.textContent!.trim();
    const parent = texts.currentNode.parentElement!;
    if (!text || !isVisible(parent)) continue;
    const range = document.createRange();
    range.selectNodeContents(texts.currentNode);
    const name = `"${text}"`;
    for (const box of range.getClientRects()) lines.push({ name, box, layer: judge(name, box, parent, true) });
  }
  for (const control of document.querySelectorAll('button, input, select, textarea')) {
    if (!isVisible(control)) continue;
    const name = `${control.localName} ${control.getAttribute('aria-label') ?? control.textContent}`;
    judge(name, control.getBoundingClientRect(), control.parentElement!, false);
  }

  for (const [index, a] of lines.entries()) {
    for (const b of lines.slice(index + 1)) {
      const width = Math.min(a.box.right, b.box.right) - Math.max(a.box.left, b.box.left);
      const height = Math.min(a.box.bottom, b.box.bottom) - Math.max(a.box.top, b.box.top);
      // Lines that stand close share the air above and below their letters.
      const isOver = width > 2 && height > Math.min(a.box.height, b.box.height) / 4;
      if (a.layer === b.layer && isOver) faults.add(`${a.name} lies over ${b.name}`);
    }
  }
  return [...faults];
}

async function expectRoomForAll(page: Page, name: string): Promise<void> {
  const waiting = page.locator('ion-loading, [aria-busy=true], .spinner, .placeholder').locator('visible=true');
  await expect(waiting, name).toHaveCount(0);
  expect.soft(await page.evaluate(findFaults), name).toEqual([]);
}

test(
  'large letters have room on the dashboard, the bills and a line’s page',
  { tag: '@phone' },
  async ({ page, face }) => {
    test.slow();
    await page.goto('/');
    await signIn(page);
    await expect(home(page).getByText('Ver mis facturas')).toBeVisible();
    await expectRoomForAll(page, 'dashboard');
    for (const [id, content] of [
      ['myInvoices', 'invoices-graphic'],
      ['myLine', 'app-switch'],
      ['changeRate', 'app-step-frame'],
    ]) {
      await openPage(page, face, id, '600100101');
      await expect(page.locator('page-cms-content').last().locator(content).first()).toBeVisible();
      await expectRoomForAll(page, id);
    }
  },
);

test('large letters have room where a customer pays', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '33333333P');
  await tap(page, 'Pagar ahora');
  await expect(page.getByText('Vas a pagar')).toBeVisible();
  await expectRoomForAll(page, 'payment');
});

test('large letters have room where a customer orders', { tag: '@phone' }, async ({ page, face }) => {
  test.slow();
  await page.goto('/');
  await signIn(page, '18000001V');
  await openPage(page, face, 'myLine', '600180011');
  await page.locator('my-plan-box').getByRole('button', { name: 'Cambiar de tarifa' }).click();
  await page.getByRole('radio', { name: /50 GB/ }).check();
  await tap(page, 'Continuar');
  // A notice that is higher than the screen scrolls where its text is touched.
  await page.setViewportSize({ width: 320, height: 400 });
  await page.locator('ion-alert .alert-message').hover();
  await page.mouse.wheel(0, 2000);
  await expect(page.getByRole('button', { name: 'Entendido' })).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 320, height: 740 });
  await tap(page, 'Entendido');
  await expect(page.getByRole('button', { name: 'Confirmar el cambio' })).toBeVisible();
  await expectRoomForAll(page, 'tariff');
});
