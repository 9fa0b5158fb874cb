/*
 * Runs the coverage test of a phone twice in one visit, first at the place where the phone is and
 * then at an address picked by province, town and street. The picks must keep that order, and
 * after the last result the customer ends on the help page, one step from the dashboard.
 */
import { Page } from '@playwright/test';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

async function pick(page: Page, field: string, search: string, option: RegExp): Promise<void> {
  await tap(page, new RegExp(`^${field}`));
  await page.getByRole('search').getByRole('textbox').fill(search);
  await tap(page, option);
  // An array asks for exactly one heading. This waits until the search page has left, so that the
  // next pick doesn't meet two pages at once.
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(['Test de cobertura']);
}

test('the coverage is tested where the phone is, and at a typed address', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/#/Home/dashboardApp/CmsPage/helpCenter/1/600100101');
  await signIn(page);

  await tap(page, /^Test de cobertura/);
  await tap(page, 'Permitir ubicación');
  await tap(page, 'Empezar');
  await page.getByRole('radio', { name: /600 100 102/ }).check();
  await tap(page, 'Continuar');
  await expect(page.getByText('Plaza Mayor, 3')).toBeVisible();
  await tap(page, 'Comprobar aquí');
  await expect(page.getByText('Cobertura excelente')).toBeVisible();

  // The anchors leave out buttons whose name merely contains this word.
  await tap(page, /^Volver$/);
  await tap(page, 'Elegir otra dirección');
  await expect(page.getByText('Calle Del Almendro')).toBeVisible();
  await tap(page, 'Elegir otra dirección');
  await pick(page, 'Provincia', 'sev', /^Sevilla/i);
  await pick(page, 'Población', 'sev', /^Sevilla/i);
  await pick(page, 'Calle', 'sie', /Sierpes/i);
  await page.getByLabel('Número').fill('12');
  await tap(page, 'Comprobar aquí');
  await expect(page.getByText('Hay una avería en la zona')).toBeVisible();

  await tap(page, 'Terminar');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(['Ayuda']);
  await tap(page, /^Volver$/);
  await expect(page).not.toHaveURL(/CmsPage/);
});
