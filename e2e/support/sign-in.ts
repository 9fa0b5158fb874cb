import { Page } from '@playwright/test';

/** Signs in on the sign-in page that is on screen, and waits until the app has let the customer in. */
export async function signIn(page: Page, document = '12345678Z', password = 'Brivona2025'): Promise<void> {
  await page.getByLabel('NIF - NIE - CIF', { exact: true }).fill(document);
  await page.getByLabel('Contraseña', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
  await page.getByRole('button', { name: 'Entrar' }).waitFor({ state: 'hidden' });
}
