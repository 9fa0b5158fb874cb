import { setSwitch } from './support/sandbox';
import { home } from './support/screens';
import { tryToSignIn } from './support/sign-in';
import { expect, test } from './support/test';

const documents = [
  { kind: 'NIF', typed: '12345678-z' },
  { kind: 'NIE', typed: 'X1234567L' },
  { kind: 'CIF', typed: 'b12345674' },
  { kind: 'passport', typed: 'ab1234567' },
];

for (const { kind, typed } of documents) {
  test(`a customer signs in with a ${kind}`, { tag: '@desktop' }, async ({ page }) => {
    await page.goto('/');
    if (kind === 'passport') await page.getByRole('button', { name: 'Pasaporte' }).click();
    await page.getByLabel(kind === 'passport' ? 'Pasaporte' : 'NIF - NIE - CIF', { exact: true }).fill(typed);
    await page.keyboard.press('Tab');
    await page.getByLabel('Contraseña', { exact: true }).fill('Brivona2025');
    await page.keyboard.press('Enter');
    await expect(home(page)).toBeVisible();
  });
}

const refusals = [
  { who: 'has mistyped the password', password: 'Otra2025', message: 'los datos no coinciden' },
  { who: 'is blocked', document: '55555555K', message: 'Tu acceso está bloqueado' },
  { who: 'comes while the identity service is down', trouble: { status: 503 }, message: 'Inténtalo más tarde' },
  { who: 'waits for the identity service in vain', trouble: { hang: true }, message: 'Inténtalo más tarde' },
];

for (const { who, document, password, trouble, message } of refusals) {
  test(`the sign-in page has a word for who ${who}`, { tag: '@phone' }, async ({ page, sandboxUrl }) => {
    if (trouble) await setSwitch(sandboxUrl, { path: 'loginApp', ...trouble });
    await page.goto('/');
    await tryToSignIn(page, document, password);
    await expect(page.getByText(message)).toBeVisible({ timeout: 15_000 });
  });
}

test('who has mistyped the password can type it again at once', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await tryToSignIn(page, undefined, 'Otra2025');
  await expect(page.getByText('los datos no coinciden')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(page.getByLabel('Contraseña', { exact: true })).toBeFocused();
  await page.keyboard.type('Brivona2025');
  await page.keyboard.press('Enter');
  await expect(home(page)).toBeVisible();
});

test('the sign-in page is no wider than the screen', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await expect(page.getByLabel('Contraseña', { exact: true })).toBeVisible();
  const sizes = await page.locator('page-login .page').evaluate((area) => [area.scrollWidth, area.clientWidth]);
  expect(sizes[0]).toBe(sizes[1]);
});

test('a weak password leads to a new one', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await tryToSignIn(page, '44444444A', '12345678');
  const notice = page.getByRole('alertdialog', { name: 'Elige otra contraseña' });
  await expect(notice).toContainText('Tu contraseña es poco segura');
  await notice.getByRole('button').last().click();
  await expect(page.locator('user-new-password').getByLabel('NIF - NIE - CIF')).toHaveValue('44444444A');
});
