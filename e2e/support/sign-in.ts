import { Page } from '@playwright/test';

/** Fills in the sign-in page that is on screen. */
export async function signIn(page: Page, document: string, password: string): Promise<void> {
  await page.getByLabel('NIF - NIE - CIF').fill(document);
  await page.getByLabel('Contraseña').fill(password);
  await page.getByRole('button', { name: 'Entrar' }).click();
}
