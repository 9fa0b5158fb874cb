import type { Page } from '@playwright/test';
import { tap } from './screens';

/** Fills in the address form on screen: Calle Mayor 12, Madrid, on the ground floor. */
export async function fillAddress(page: Page): Promise<void> {
  for (const [field, text, option] of [
    ['Provincia', 'madr', 'Madrid'],
    ['Población', 'mad', 'MADRID'],
    ['Calle', 'may', 'CALLE MAYOR'],
    ['Planta', 'baj', 'Bajo'],
  ]) {
    await tap(page, field);
    const picker = page.locator('autocomplete');
    await picker.locator('input').fill(text);
    await picker.getByRole('button', { name: option }).first().click();
    await picker.waitFor({ state: 'detached' });
  }
  await page.getByRole('textbox', { name: 'Número' }).fill('12');
}
