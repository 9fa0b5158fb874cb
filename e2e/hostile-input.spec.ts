import type { Page } from '@playwright/test';
import { home, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

declare global {
  interface Window {
    /** Set by a script that should never have run. */
    intruder?: string;
  }
}

const markup = `<img src="https://elsewhere.example/a" onerror="window.intruder='picture'"><script>intruder='script'</script>`;

/** Whatever the page asks of strangers, and the windows that it opens. */
function watch(page: Page, sandboxUrl: string): string[] {
  const left: string[] = [];
  page.on('request', (request) => {
    if (request.url().startsWith('http') && !request.url().startsWith(sandboxUrl)) left.push(request.url());
  });
  page.on('popup', (popup) => left.push(popup.url()));
  return left;
}

const pageIds = [
  markup,
  "javascript:intruder='link'",
  '../../app/api/vistaCliente',
  'https://elsewhere.example/help',
  '//elsewhere.example/help',
  `${'a'.repeat(5000)}&#%\u0000`,
];

test('a link from outside opens pages of the CMS and nothing else', async ({
  page,
  face,
  sandboxUrl,
  consoleErrors,
}) => {
  const left = watch(page, sandboxUrl);
  await page.goto('/');
  await signIn(page);
  await expect(usageLink(page)).toBeVisible();
  for (const pageId of pageIds) {
    const asked = page.waitForRequest((request) =>
      request.url().includes(`/ruRavorav/${encodeURIComponent(pageId)}.json`),
    );
    const query = `?page=${encodeURIComponent(pageId)}&msisdn=${encodeURIComponent(markup)}`;
    if (face.onPhone) {
      await page.evaluate((link) => window.phone!.deepLink(link), `brivona://app${query}`);
      // A message takes the place of a link that is still on its way.
      await asked;
      await page.evaluate((link) => window.phone!.push({ link, tapped: true }), `${query}&notificationId=../1`);
    } else
      await page.goto(`/#/Home/dashboardWeb/CmsPage/${encodeURIComponent(pageId)}/1/${encodeURIComponent(markup)}`);
    await asked;
    await expect(page.getByText('No hemos podido abrir la página').first()).toBeVisible();
    await expect(home(page)).toBeVisible();
  }
  expect([left, await page.evaluate(() => window.intruder)]).toEqual([[], undefined]);
  expect(consoleErrors.filter((error) => !error.startsWith('Failed to load resource'))).toEqual([]);
});

test('names and messages are texts, whatever they hold', async ({ page, face, sandboxUrl }) => {
  const left = watch(page, sandboxUrl);
  const message = { idMessage: markup, title: markup, body: markup, date: new Date().toISOString(), state: 1 };
  const links = ["javascript:intruder='http'", 'data:text/html,http<script>opener.intruder=1</script>', '../../x'];
  const messages = links.map((value) => ({ ...message, attributes: [{ key: 'URL', value }] }));
  await page.route('**/latestmessages', (route) => route.fulfill({ json: { messages } }));
  await page.route('**/customerView/**', async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('Lucía', JSON.stringify(markup).slice(1, -1));
    await route.fulfill({ response, body });
  });
  await page.goto('/');
  if (face.onPhone) {
    await page.evaluate((name) => {
      const img = "javascript:intruder='photo'";
      window.phone!.answer('GetContactsPlugin', 'match', [{ msisdn: '910100100', name, img }]);
    }, markup);
  }
  await signIn(page);
  await expect(home(page).getByText(markup.slice(0, 14)).first()).toBeVisible();
  await page
    .getByRole('button', { name: /Avisos|Notificaciones/ })
    .first()
    .click();
  const inbox = page.locator('notification-list').getByRole('button', { name: markup });
  await expect(inbox).toHaveCount(links.length);
  for (let index = 0; index < links.length; index++) await inbox.nth(index).click();
  await expect(page.getByText('No hemos podido abrir la página')).toBeVisible();
  expect([left, await page.evaluate(() => window.intruder)]).toEqual([[], undefined]);
});
