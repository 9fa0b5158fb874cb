/*
 * Follows three errands about bills to their end and checks where the customer lands. The first
 * compares an amount across two screens, the other two count the pages still open once the last
 * notice is closed.
 */
import { fillAddress } from './support/address-form';
import { home, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('the pop-up leads to why the bill rose', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '16000001M');
  // Takes the first amount with two decimals from the button, such as 12,34. If there is none, the
  // match is null and unpacking it ends the test here.
  const [rise] = /\d+,\d\d/.exec(await page.locator('invoice-excess-info button').innerText())!;
  await tap(page, 'Consultar');
  // The detail has to name the very amount the pop-up gave, so the test needs no fixed figure.
  await expect(page.locator('invoice-excess-detail')).toContainText(`${rise}€ Ha subido`);
  await tap(page, 'Otros');
  await expect(page.getByRole('row', { name: /Datos en el extranjero/ })).toContainText('18,15€');
  await stepBack(page);
  await expect(home(page)).toBeVisible();
});

test('a change of cycle ends on the bills, and is in progress then', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'X1234567L');
  await tap(page, 'Ver mis facturas');
  await tap(page, /^Ciclo$/);
  await tap(page, 'Cambiar de ciclo');
  await page.getByRole('tab', { name: 'Ciclo 15' }).click();
  await tap(page, 'Elegir el Ciclo 15');
  await tap(page, 'Confirmar el cambio');
  // The period in between runs from the 1st to the 14th, the day before the new cycle begins.
  // Month and year are left open because they depend on the day of the run.
  await expect(page.getByRole('alertdialog')).toContainText(/del 01\/\d\d\/\d{4} al 14\//);
  await tap(page, 'Aceptar');
  // A single page left means that the steps of the change have closed behind the customer. It also
  // keeps the next tap from meeting one of them.
  await expect(page.locator('page-cms-content')).toHaveCount(1);

  await tap(page, /^Ciclo$/);
  await expect(page.getByText('Ya tienes un cambio de ciclo en curso')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Cambiar de ciclo' })).toBeDisabled();
});

test('a new billing address ends where it was to be changed', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'X1234567L');
  await tap(page, 'Ver mis facturas');
  await tap(page, 'Cuenta y dirección');
  await tap(page, 'Cambiar dirección de facturación');
  await tap(page, 'Añadir otra dirección');
  await fillAddress(page);
  await tap(page, 'Guardar dirección');
  await tap(page, 'Aceptar');
  await expect(page.getByText('CALLE MAYOR Nº 12')).toBeVisible();
  // The form and the choice of address are closed, but not the page where the change began: two
  // pages stay open, against one after the change of cycle.
  await expect(page.locator('page-cms-content')).toHaveCount(2);
});
