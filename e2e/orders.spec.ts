import { home, menu, menuButton, stepBack } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('a new customer follows an order, moves it and cancels it', { tag: '@phone' }, async ({ page }) => {
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await page.goto('/');
  await signIn(page, '22222222J');
  await home(page).getByRole('button', { name: 'Ver mi pedido' }).click();
  await expect(page.getByText('Tu router está en camino (hecho)')).toBeVisible();
  await tap('Ver todos mis pedidos');
  const card = page.locator('order-in-progress app-folding-card', { hasText: '910 700 700' });

  await tap('Cambiar: Dirección de envío');
  for (const [field, typed, choice] of [
    ['Provincia', 'val', 'Valencia'],
    ['Población', 'gan', 'GANDIA'],
    ['Calle', 'may', 'CALLE MAYOR'],
    ['Planta', 'baj', 'Bajo'],
  ]) {
    await tap(new RegExp(`^${field}`));
    await page.getByRole('search').getByRole('textbox').fill(typed);
    await page.getByRole('button', { name: choice, exact: true }).click();
    await expect(page.getByRole('search')).toHaveCount(0);
  }
  await page.getByRole('textbox', { name: 'Número', exact: true }).fill('12');
  await tap('Guardar la dirección');
  await tap('Aceptar');
  await tap('Volver');
  await expect(card).toContainText('CALLE MAYOR Nº 12 BAJO, 46701 GANDIA (VALENCIA)');

  await card.getByRole('button', { name: 'Cancelar la portabilidad' }).click();
  await expect(page.getByText('35,50 €')).toBeVisible();
  await page.locator('cancel-portability').getByRole('button').click();
  await expect(page.locator('ion-alert')).toContainText('35,50 €');
  await tap('Sí, cancelar la portabilidad');
  await tap('Aceptar');
  await expect(page.locator('cancel-portability')).toHaveCount(0);
  await expect(card).toContainText('Cancelado');
  await expect(card.getByRole('button', { name: /Cancelar la portabilidad|Seguir el envío/ })).toHaveCount(0);
  // The timeline has gone with the order.
  await tap('Volver');
  await expect(home(page).getByRole('button', { name: 'Ver mi pedido' })).toBeVisible();
});

test('without a timeline the orders open by themselves, and back skips it', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '01234567L');
  for (const goBack of [() => stepBack(page), () => page.getByRole('button', { name: 'Volver' }).click()]) {
    await menuButton(page).click();
    await menu(page).getByRole('button', { name: 'Mis pedidos' }).click();
    await expect(page.getByText('Pedido del 600 200 205')).toBeVisible();
    await expect(page.locator('activation-deadlines-graphic')).toHaveCount(0);
    await goBack();
    await expect(page.locator('order-in-progress')).toHaveCount(0);
    await expect(home(page)).toBeVisible();
    await expect(page).not.toHaveURL(/CmsPage/);
  }
});
