/*
 * Follows one customer through the sharing of gigas: the lines are switched on, one gets a share
 * once, another monthly, and the monthly one is cancelled. The order matters, since sharing is
 * disabled until the lines are active, and the history at the end lists what the earlier steps
 * did.
 */
import { Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { button, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

async function tapEach(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await tap(page, name);
}

/**
 * Waits until the page has left the document, so that the next tap can't hit a button of the same
 * name on it.
 */
async function goBackFrom(page: Page, block: string): Promise<void> {
  await tapEach(page, 'Volver');
  await page.locator(block).waitFor({ state: 'detached' });
}

test('lines are switched on, and share once and every month', { tag: '@phone' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page, '22100001Z');
  await openPage(page, face, 'shareGigasDashboard', '622150011');
  await expect(page.locator('share-gigas-dashboard')).toContainText('Desactivado');
  await expect(button(page, 'Compartir una vez').last()).toBeDisabled();
  await tapEach(page, 'Historial');
  await expect(page.locator('historical')).toContainText('Todavía no');
  await goBackFrom(page, 'historical');

  await tapEach(page, 'Líneas que comparten', 'Activar en todas', 'Aceptar');
  await goBackFrom(page, 'lines-management');

  await tapEach(page, 'Compartir una vez', '622 150 012', 'Más gigas', 'Más gigas', 'Más gigas');
  // The exact name sets this button apart from those that share once or every month.
  await page.getByRole('button', { name: 'Compartir', exact: true }).click();
  await tapEach(page, 'Sí, compartir', 'Aceptar');
  await page.locator('amount-step').waitFor({ state: 'detached' });
  await goBackFrom(page, 'receiver-picker');

  await tapEach(
    page,
    'Compartir cada mes',
    '622 150 013',
    'Más gigas',
    'Compartir cada mes',
    'Sí, compartir',
    'Aceptar',
  );
  await tapEach(page, 'Cancelar: 622 150 013', 'Dejar de compartir', 'Aceptar');
  await expect(page.getByText('Todavía con ninguna línea.')).toBeVisible();
  await goBackFrom(page, 'receiver-picker');

  await tapEach(page, 'Historial');
  // Three taps on Más gigas gave 1,50 GB, a single one for the monthly share 1 GB. The latter
  // stays in the history although it was cancelled.
  await expect(page.locator('historical')).toContainText(/622 150 012\s*1,50 GB.*622 150 013\s*1 GB/);
});
