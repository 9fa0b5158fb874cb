import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('the app starts without errors, and a customer signs in', async ({ page, consoleErrors }) => {
  await page.goto('/');
  await signIn(page);
  await expect(page.getByText('Ver mi consumo')).toBeVisible();
  expect(consoleErrors).toEqual([]);
});
