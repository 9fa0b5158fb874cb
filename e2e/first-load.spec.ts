import { readdirSync, readFileSync } from 'node:fs';
import { join, sep } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import { watchRequests } from '../scripts/support/rest';
import { menuButton, tap, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

/** A quarter more than the bare frame of the app weighs, compressed. */
const LIMIT = 229_000;

test('the way to the sign-in page stays light', async ({ page, face }) => {
  // What the page doesn't wait for is for the next step, such as the menu. It comes late here, so that it isn't counted
  // on a machine that is slow to draw the page.
  await page.route('**/chunk-*.js', async (route) => {
    await sleep(3000);
    await route.continue();
  });
  await page.addInitScript(() => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector('page-login')) return;
      observer.disconnect();
      const entries = performance.getEntriesByType('resource').map((entry) => new URL(entry.name).pathname);
      Object.assign(window, { firstLoad: entries });
    });
    observer.observe(document, { childList: true, subtree: true });
  });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  const loaded = await page.evaluate(() => (window as unknown as { firstLoad: string[] }).firstLoad);
  const files = new Set(loaded.filter((path) => /^\/[^/]+\.(js|css)$/.test(path)));
  const total = [...files].reduce((sum, file) => sum + gzipSync(readFileSync(join(face.folder, file))).length, 0);
  test.info().annotations.push({ type: 'first load', description: `${files.size} files, ${total} bytes` });
  expect(total).toBeGreaterThan(50_000);
  expect(total).toBeLessThan(LIMIT);
});

test('the code of the dashboard comes while the customer types', async ({ page }) => {
  const rest = watchRequests(page);
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  await rest();
  const late: string[] = [];
  page.on('request', (request) => request.resourceType() === 'script' && late.push(request.url()));
  await signIn(page);
  await expect(usageLink(page)).toBeVisible();
  // Some small services are left, which load with the first call.
  expect(late.length).toBeLessThan(12);
});

/** `NextScreens` fetches their blocks ahead: those of any line's dashboard, and of the pages that are opened most. */
const AHEAD = ['billing-accounts', 'data-sharing', 'invoices', 'notifications', 'plans', 'privacy', 'usage'];
/** The invitation to rate the app comes with the dashboard, and has a modal but no block. */
const WITH_THE_SESSION = ['app-care'];

/** The feature of each component, by its tag. */
function readFeatures(): Map<string, string> {
  const folder = 'src/app/features';
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) =>
    /component\.ts$/.test(file),
  );
  const tagOf = (file: string) => /selector: '(\w+-[\w-]+)/.exec(readFileSync(join(folder, file), 'utf8'))?.[1] ?? '';
  return new Map(files.map((file) => [tagOf(file), file.split(sep)[0]]));
}

test('no code comes of a feature that is on none of the opened pages', { tag: '@phone' }, async ({ page, face }) => {
  const rest = watchRequests(page);
  const scripts = new Set<string>();
  page.on('request', (request) => scripts.add(new URL(request.url()).pathname));
  await page.goto('/');
  await signIn(page);
  await menuButton(page).click();
  await tap(page, 'Mi cuenta');
  await tap(page, 'Mis datos');
  await expect(page.getByRole('heading', { name: 'Mis datos', level: 1 })).toBeVisible();
  await rest();

  const features = readFeatures();
  const featuresOf = (tags: string[]) => [...new Set(tags.flatMap((tag) => features.get(tag) ?? []))];
  const code = [...scripts]
    .filter((path) => /^\/[^/]+\.js$/.test(path))
    .map((path) => readFileSync(join(face.folder, path)));
  const fetched = featuresOf([...code.join().matchAll(/selectors:\[\[.([\w-]+)/g)].map(([, tag]) => tag));
  const shown = featuresOf(
    await page.evaluate(() => [...document.querySelectorAll('*')].map((each) => each.localName)),
  );
  expect(fetched).toEqual(expect.arrayContaining(shown));
  expect(fetched.filter((feature) => ![...shown, ...AHEAD, ...WITH_THE_SESSION].includes(feature))).toEqual([]);
});
