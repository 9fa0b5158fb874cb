import type { Locator } from '@playwright/test';
import { home, menu, menuButton } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test(
  'a line is chosen in the list, and its leave is withdrawn there and beneath',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '01234567L');
    await home(page).getByRole('button', { name: 'Mis líneas' }).click();
    const list = page.locator('page-cms-content my-mobile-lines');
    await list.getByRole('button', { name: 'Baja programada' }).click();
    const card = page.locator('my-plans');
    await expect(card).toContainText('Tarifa Vuela 20 GB');
    await card.getByRole('button', { name: 'Anular la baja' }).click();
    await page.getByRole('button', { name: 'Sí, anularla' }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await page.getByRole('button', { name: 'Volver' }).click();
    await expect(list.getByRole('button', { name: /^600 200 204/ })).toBeVisible();
    await expect(list.getByText('Baja programada')).toBeHidden();
  },
);

test(
  'the plan card follows the line, switches its bonus and leads to its sheet',
  { tag: '@phone' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '01234567L');
    await expect(home(page).locator('my-plans')).toContainText('Llamadas ilimitadas');
    await menuButton(page).click();
    await menu(page).getByRole('button', { name: 'Mis líneas' }).click();
    await page.locator('my-mobile-lines').getByRole('button', { name: '600 200 202' }).click();

    await page.locator('page-cms-content').getByRole('switch', { name: 'Bono 100 MB', checked: true }).click();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await page.getByRole('button', { name: 'Volver' }).click();
    await expect(page.getByRole('heading', { name: 'Mis líneas' })).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Mi línea', exact: true })).toBeHidden();
    await page.getByRole('button', { name: 'Volver' }).click();
    await expect(home(page).getByRole('switch', { name: 'Bono 100 MB', checked: false })).toBeEnabled();

    await home(page)
      .getByRole('button', { name: /Tarifa Vuela 50 GB.*19,90/ })
      .click();
    await expect(page.getByRole('heading', { name: 'Tarifa Vuela 50 GB' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Condiciones de tu tarifa' })).toBeVisible();
  },
);

test(
  'the last of a company’s 200 lines is reached in the strip, the menu and the list',
  { tag: '@phone' },
  async ({ page }) => {
    const line = (place: Locator, number: string) => place.getByRole('button', { name: number }).first();
    const strip = page.locator('line-carousel');
    await page.goto('/');
    await signIn(page, 'B00000018');
    await line(strip, '600 300 001').press('End');
    await expect(line(strip, '600 300 200')).toBeFocused();
    await expect(page.locator('side-menu-header')).toContainText('600 300 200');

    await menuButton(page).click();
    await menu(page).getByRole('button', { name: 'Cambiar de línea' }).click();
    await line(menu(page), '600 300 199').click();
    await expect(line(strip, '600 300 199')).toHaveAttribute('aria-current', 'true');

    await menuButton(page).click();
    await menu(page).getByRole('button', { name: 'Mis líneas' }).click();
    await line(page.locator('my-mobile-lines'), '600 300 200').click();
    await expect(page.locator('page-bar').last()).toContainText(/Mi línea\s*600 300 200/);
  },
);
