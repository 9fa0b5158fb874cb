import { Page } from '@playwright/test';

/** Fills in the sign-in page that is on screen, and sends it. */
export async function tryToSignIn(page: Page, document = '12345678Z', password = 'Brivona2025'): Promise<void> {
  await page.getByLabel('NIF - NIE - CIF', { exact: true }).fill(document);
  await page.getByLabel('Contraseña', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
}

/** Signs in, and waits until the app has let the customer in. */
export async function signIn(page: Page, document?: string, password?: string): Promise<void> {
  await tryToSignIn(page, document, password);
  // Not its button: a spinner hides that from screen readers, and so from `getByRole`, while the sign-in still runs.
  await page.locator('page-login').waitFor({ state: 'detached' });
}
