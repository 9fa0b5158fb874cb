import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

/** A quarter more than the bare frame of the app weighs, compressed. */
const LIMIT = 229_000;

test('the way to the sign-in page stays light', async ({ page, face }) => {
  // What loads once the page can be used is for the next step and disturbs nobody.
  await page.addInitScript(() => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector('input[type=password]')) return;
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
  await page.goto('/');
  await page.waitForLoadState('networkidle');
  const late: string[] = [];
  page.on('request', (request) => request.resourceType() === 'script' && late.push(request.url()));
  await signIn(page);
  await expect(usageLink(page)).toBeVisible();
  // Some small services are left, which load with the first call.
  expect(late.length).toBeLessThan(12);
});
