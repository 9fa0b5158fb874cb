import { openPage } from './support/open-page';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('a page prints whole, and high contrast tells on from off', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'myConsumptions', '600100101');
  const calls = page.getByRole('listitem');
  await expect(calls.nth(25)).toBeAttached();
  await page.emulateMedia({ media: 'print' });
  const paper = () => page.evaluate(() => document.documentElement.scrollHeight);
  await expect.poll(paper).toBeGreaterThan(1500);
  // Its letters are dark there, and a customer may print the grounds too.
  await expect(page.locator('page-bar').last()).toHaveCSS('background-image', 'none');

  await page.emulateMedia({ media: 'screen', forcedColors: 'active' });
  await openPage(page, face, 'lineSettings', '600100101');
  const [on, off] = [true, false].map((checked) => page.getByRole('switch', { checked }).first());
  expect((await on.screenshot()).equals(await off.screenshot())).toBe(false);
});

test('a low window has room for messages', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'helpCenter');
  await tap(page, 'Preguntar al asistente');
  const messages = page.getByRole('region', { name: 'Conversación' });
  await expect(messages).toBeVisible();
  await page.setViewportSize({ width: 740, height: 170 });
  await expect.poll(async () => (await messages.boundingBox())?.height).toBeGreaterThan(50);
});

test('a text can be copied on a phone, and a button is no text', { tag: '@phone' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'pukCode', '600100101');
  await expect(page.locator('puk-code strong').last()).toHaveCSS('user-select', 'text');
  await expect(page.getByRole('button', { name: 'Volver' })).toHaveCSS('user-select', 'none');
});
