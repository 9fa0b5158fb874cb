import { Page, expect } from '@playwright/test';

export const form = (page: Page) => page.frameLocator('iframe[name=iframeRef]');

/** Up to the confirmation, which is the last step before the card is charged. */
export async function enterCard(page: Page, lastDigits: string): Promise<void> {
  await form(page).getByLabel('Número de la tarjeta').fill(`4000 0000 0000 ${lastDigits}`);
  await form(page).getByLabel('Caducidad').fill('12/40');
  await form(page).getByLabel('CVV').fill('123');
  // The page around the form may still be sliding in, which a tap within it doesn't wait for.
  await page.locator('iframe[name=iframeRef]').click({ trial: true });
  await form(page).getByRole('button', { name: 'Continuar' }).click();
  await expect(form(page).getByText('Confirma el pago')).toBeVisible();
}
