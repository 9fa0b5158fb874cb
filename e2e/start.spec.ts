import { usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'allow' });

test('the app starts without errors, and a customer signs in', async ({ page, consoleErrors }) => {
  await page.goto('/');
  await signIn(page);
  await expect(usageLink(page)).toBeVisible();
  // No tag manager has loaded: the reports wait for one.
  expect(await page.evaluate('window.dataLayer?.length')).toBeGreaterThan(0);
  expect(consoleErrors).toEqual([]);
});
