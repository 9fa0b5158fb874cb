import { Page } from '@playwright/test';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const channel = (page: Page, name: string) =>
  page.locator('list-contracted-tamsel-tv-products:visible').last().getByRole('button', { name });

test(
  'a channel is added, and another cancelled with the one that depends on it',
  { tag: '@phone' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page);
    for (const line of ['610 100 103', 'Tamsel TV'])
      await page.locator('line-selector').getByRole('button', { name: line }).click();
    await expect(channel(page, 'Tamsel TV Familiar')).toBeVisible();
    await expect(channel(page, 'Pack Documentales')).toHaveCount(0);

    // "Más" holds a link of this name too.
    await page.getByRole('button', { name: 'Añadir canales' }).first().click();
    await tap(page, 'Fogones');
    await page.getByRole('checkbox').check();
    await tap(page, 'Contratar');
    await tap(page, 'Aceptar');
    await expect(page.locator('ion-alert')).toHaveCount(0);
    await tap(page, 'Volver');
    await expect(page.getByRole('button', { name: 'Me interesa Fútbol Total' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Me interesa Fogones' })).toHaveCount(0);
    await tap(page, 'Volver');
    await expect(channel(page, 'Fogones')).toContainText('Alta en curso');

    await channel(page, 'Tamsel Cine').click();
    await tap(page, 'Dar de baja');
    await expect(page.locator('ion-alert')).toContainText('Cine Clásico');
    await tap(page, 'Sí, dar de baja');
    await tap(page, 'Aceptar');
    await tap(page, 'Ahora no');
    await expect(channel(page, 'Tamsel Cine')).toContainText('Baja en curso');
    await expect(channel(page, 'Cine Clásico')).toContainText('Baja en curso');
  },
);
