/*
 * Checks the dashboard, its line selector and its menu, on phones and in browsers. The tests
 * change lines by swipe, tap and menu, and use sandbox switches or a changed answer to bring in
 * late replies, a silent CMS or other lines. Several read the sandbox's log of requests to learn
 * what was asked and how often. `expectLine` is the usual proof of a change, since it looks at
 * both the selector and the dashboard below it.
 */
import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/support/rest';
import { readRequests, setSwitch, takeRequests } from './support/sandbox';
import { home, menu, menuButton, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const line = (page: Page, name: string) => page.locator('line-selector').getByRole('button', { name });

async function openMenu(page: Page): Promise<void> {
  await menuButton(page).click();
  await expect(menu(page).getByRole('button', { name: 'Cerrar sesión' })).toBeInViewport();
}

/** Draws a finger over the lines, by the width of one of them. */
async function swipe(page: Page, from: number, to: number): Promise<void> {
  // Touches are sent over the DevTools protocol, which only Chromium browsers offer.
  const touch = await page.context().newCDPSession(page);
  const { y, height } = (await page.locator('line-carousel').boundingBox())!;
  // Each place becomes a touch point at half the height of the carousel. `touchEnd` is sent
  // without a place, as the protocol wants an empty list when the finger lifts.
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...x: number[]) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: x.map((place) => ({ x: place, y: y + height / 2 })) });
  await send('touchStart', from);
  // Eight equal moves make a drag of it. From 300 to 160 each is 17.5 pixels to the left: 282.5,
  // 265 and so on, to 160.
  for (let step = 1; step <= 8; step++) await send('touchMove', from + ((to - from) * step) / 8);
  // A finger that lifts in full motion flings the strip further than it was dragged.
  await page.waitForTimeout(150);
  await send('touchEnd');
}

/** The line in the middle of the selector, and a text that only its dashboard has. */
async function expectLine(page: Page, name: string, text: string): Promise<void> {
  // Both checks are needed: the selector may already show the new line while the dashboard is
  // still that of the one before.
  await expect(page.locator('line-selector [aria-current]')).toContainText(name);
  await expect(home(page).getByText(text)).toBeVisible();
}

test('the longest menu fits a small phone', { tag: '@phone' }, async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto('/');
  await signIn(page);
  await openMenu(page);
  await expect(menu(page).getByRole('button', { name: 'Mi Wi-Fi' })).toBeVisible();
  // A ratio of 1 asks for the whole button, where the check in `openMenu` is content with a part
  // of it.
  await expect(menu(page).getByRole('button', { name: 'Cerrar sesión' })).toBeInViewport({ ratio: 1 });
});

test('a browser’s head has room for all its links, from a tablet’s width on', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  const links = page.getByRole('navigation', { name: 'Páginas principales' });
  await expect(links.getByRole('button')).toHaveCount(5);
  for (const width of [768, 929, 930]) {
    await page.setViewportSize({ width, height: 800 });
    // Counts the boxes, the bar itself included, whose content is wider than they are. Text that
    // is cut off shows up here though the links still count as visible.
    const overflowing = () =>
      links.evaluate((nav) => [nav, ...nav.children].filter((box) => box.scrollWidth > box.clientWidth).length);
    await expect.poll(overflowing, `${width} pixels`).toBe(0);
  }
});

test(
  'a phone changes to the line that is swiped, tapped or chosen in the menu',
  { tag: '@phone' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await expectLine(page, '910 100 100', 'Llamadas sin límite');
    await swipe(page, 300, 160);
    await expectLine(page, '610 100 103', 'Datos sin límite');
    await line(page, 'Tamsel TV').click();
    await expectLine(page, 'Tamsel TV', 'Tu televisión');

    await openMenu(page);
    await menu(page).getByRole('button', { name: 'Cambiar de línea' }).click();
    await menu(page).getByRole('button', { name: 'Bruno' }).click();
    await expectLine(page, 'Bruno', 'Datos sin límite');

    // The phone's copy is there before the CMS.
    await setSwitch(sandboxUrl, { path: 'dashboardApp', hang: true });
    // The CMS now hangs, so the dashboard can only appear after the reload from what the phone has
    // stored.
    await page.reload();
    await expectLine(page, '910 100 100', 'Llamadas sin límite');
  },
);

test(
  'a browser’s dashboard is about the line whose page the customer has opened',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page);
    await expect(usageLink(page)).toBeVisible();
    // Before a line's page has been opened, the dashboard must show no usage of a particular line.
    await expect(home(page).getByText(/Usados de|Gasto extra/)).toHaveCount(0);
    await home(page).getByRole('button', { name: '600 100 102' }).click();
    await expect(page.locator('page-cms-content').getByText('Datos sin límite')).toBeVisible();
    await page.getByRole('button', { name: 'Volver' }).click();
    await expect(home(page).locator('line-selector').getByText('600 100 102')).toBeVisible();
    // The way back doesn't reset the choice: the dashboard has taken over the line whose page was
    // just open.
    await expect(home(page).getByText('Datos sin límite')).toBeVisible();
    await expect(home(page).getByText('Usados de 20 GB')).toBeHidden();

    await home(page).getByRole('button', { name: 'Tamsel TV Familiar' }).click();
    // The dashboard has a link of this name too.
    await page.locator('page-cms-content').getByRole('button', { name: 'Mi consumo' }).click();
    await expect(page.getByText('La casa del acantilado')).toBeVisible();
  },
);

test(
  'quick taps end on the last line, and nothing of the others comes after it',
  { tag: '@phone' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await expectLine(page, '910 100 100', 'Llamadas sin límite');
    // Both answers come 600 milliseconds late, so they arrive when the customer has already gone
    // on to another line.
    await setSwitch(sandboxUrl, { path: 'profile=TV', delay: 600 });
    await setSwitch(sandboxUrl, { path: '/usageReport.*600100101/', delay: 600 });
    // Waiting starts before the taps, as a response that came earlier would be missed. It's
    // awaited only after Bruno's dashboard is there.
    const late = page.waitForResponse(/usageReport.*600100101/);
    // Quicker than the spinner that covers the page.
    for (const name of ['Tamsel TV', '600 100 101']) await line(page, name).dispatchEvent('click');
    // Goes on only when the request for the second line has reached the sandbox. Otherwise that
    // line might be left before it asked, and no late answer would come.
    await expect.poll(() => readRequests(sandboxUrl)).toContainEqual(expect.stringMatching(/usageReport.*600100101/));
    await line(page, 'Bruno').dblclick();
    await expectLine(page, 'Bruno', 'Datos sin límite');
    // The late answer has now arrived, and the same checks are repeated to show that it changes
    // nothing.
    await late;
    await expectLine(page, 'Bruno', 'Datos sin límite');
    await expect(home(page).getByText('Usados de 20 GB')).toBeHidden();
    await openMenu(page);
    await expect(menu(page).getByText('600 100 102')).toBeVisible();
  },
);

test('each page of the menu opens', async ({ page, consoleErrors }) => {
  test.slow();
  await page.goto('/');
  await signIn(page);
  await openMenu(page);
  // The names are read once, before the loop, so the list stays the same while pages open and
  // close.
  const names = await menu(page).locator('side-menu-item').allInnerTexts();
  const pages = names.filter((name) => name && !/Inicio|Facturas|Valora la app|Cerrar sesión/.test(name));
  // Without this a menu that came up nearly empty would pass, as the loop would have hardly
  // anything to open.
  expect(pages.length).toBeGreaterThan(5);
  // Last, since on a desktop its choice of an account makes a line active, which has a menu of its own.
  for (const name of [...pages, 'Facturas']) {
    // The exact name is needed, since one link's name may be contained in that of another.
    await menu(page).getByRole('button', { name, exact: true }).click();
    await expect(page).toHaveURL(/CmsPage/);
    await expect(page.locator('page-cms-content').getByRole('heading', { level: 1 })).toBeVisible();
    await page.getByRole('button', { name: 'Volver' }).click();
    await expect(page).not.toHaveURL(/CmsPage/);
    await openMenu(page);
  }
  expect(consoleErrors).toEqual([]);
});

test('the first sign-in asks for everything once, and a return to the dashboard for nothing', async ({
  page,
  face,
  sandboxUrl,
}) => {
  const rest = watchRequests(page);
  await page.goto('/');
  // Comes seconds after everything else.
  const lastRequest = page.waitForResponse(/agreementConsent.*\?\d+$/);
  await signIn(page);
  await expect(usageLink(page)).toBeVisible();
  await rest();
  const first = await takeRequests(sandboxUrl);
  // An empty log would pass the next check, so this makes sure that something was recorded.
  expect(first).toContainEqual(expect.stringContaining('customerView'));
  // Compares the list with its copy without duplicates. Requests a, b, a would give a, b and fail,
  // so each may be asked for once.
  expect(first).toEqual([...new Set(first)]);

  // One round trip from the dashboard to the consumption page and back, which ends when the
  // requests have come to rest.
  const visitConsumption = async () => {
    await usageLink(page).click();
    await expect(page.getByRole('heading', { name: 'Mi consumo' })).toBeVisible();
    await page.getByRole('button', { name: 'Volver' }).click();
    await expect(usageLink(page)).toBeVisible();
    await rest();
  };
  // The first visit may ask for what the consumption page needs. With that done and the late
  // request awaited, the log is emptied, so whatever is in it after the second visit was asked for
  // again needlessly.
  await visitConsumption();
  await lastRequest;
  await takeRequests(sandboxUrl);
  await visitConsumption();
  expect(await takeRequests(sandboxUrl)).toEqual([]);
  // That last request was for the audience report, which goes out once.
  if (face.onPhone)
    expect(await page.evaluate(() => window.phone!.argsOf('KruxPlugin'))).toEqual([
      ['true'],
      ['Dashboard', expect.stringMatching(/lineasmovil":"2".*importefactura":"[1-9]/)],
    ]);
});

test('customers without a line have a dashboard of their own', async ({ page }) => {
  await page.goto('/');
  await signIn(page, '22222222J');
  await home(page).getByRole('button', { name: 'Ver mi pedido' }).click();
  await expect(page.getByRole('heading', { name: 'Mis pedidos' })).toBeVisible();
});

/** Signs in a customer who has the lines whose ids match. A night later they have others. */
async function signInWith(page: Page, lines: RegExp): Promise<(linesThen: RegExp) => Promise<void>> {
  // Fetches the sandbox's own answer and removes the lines that don't match. `lines` is read anew
  // at every request, so giving it another value changes the next answer without a new route.
  await page.route(/customerView\/residential/, async (route) => {
    const response = await route.fetch();
    const view = await response.json();
    view.customer.product = view.customer.product.filter(({ id }: { id: string }) => lines.test(id));
    await route.fulfill({ response, json: view });
  });
  await page.goto('/');
  await signIn(page);
  return (linesThen) => {
    // Must come before the page wakes, because waking is what makes the app ask for its lines
    // again.
    lines = linesThen;
    return page.evaluate(() => {
      // Hides the page at the present time and shows it ten hours later. Keys keep their order, so
      // hiding comes first, and the second time is reckoned from the first: 10 × 3,600,000 is
      // 36,000,000 milliseconds.
      for (const [state, hours] of Object.entries({ hidden: 0, visible: 10 })) {
        const time = Date.now() + hours * 3_600_000;
        Date.now = () => time;
        // An own property covers the browser's read-only one. It has to be configurable, since the
        // loop defines it twice.
        Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
        document.dispatchEvent(new Event('visibilitychange'));
      }
    });
  };
}

test('after a night Inicio has the lines that have come', async ({ page }) => {
  // This pattern leaves the customer without lines, and `/./` later lets all of them through.
  const sleep = await signInWith(page, /none/);
  const withoutLines = home(page).locator('no-active-service-dashboard .card');
  await expect(withoutLines).toBeVisible();
  await sleep(/./);
  await expect(home(page).getByText('Llamadas a fijos incluidas')).toBeVisible();
  await expect(withoutLines).toBeHidden();
});

test('after a night Inicio has no line that has gone', { tag: '@phone' }, async ({ page }) => {
  const sleep = await signInWith(page, /./);
  await line(page, 'Bruno').click();
  await expectLine(page, 'Bruno', 'Datos sin límite');
  // Bruno is the line on show when it goes, so the dashboard has to fall back to another one by
  // itself.
  await sleep(/LANDLINE|001MOBILE/);
  await expectLine(page, '910 100 100', 'Llamadas sin límite');
  await expect(line(page, 'Bruno')).toBeHidden();
});

test('former customers choose an account, and find only the last links in the menu', async ({ page }) => {
  await page.goto('/');
  await signIn(page, '11111111H');
  await expect(home(page).getByRole('radio', { name: '70060001' })).toBeChecked();
  await home(page).getByText('70060002').click();
  await expect(home(page).getByRole('radio', { name: '70060002' })).toBeChecked();
  await openMenu(page);
  await expect(menu(page).locator('side-menu-item').first()).toHaveText('Ayuda');
  await expect(menu(page).getByRole('button', { name: 'Inicio' })).toBeHidden();
});
