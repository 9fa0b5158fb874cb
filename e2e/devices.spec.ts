/*
 * Insures one of a customer's devices in a browser, with detours to the cover and the papers
 * before the contract. Each detour ends with a step back that must return to the same offer, where
 * the terms are then accepted.
 */
import { openPage } from './support/open-page';
import { button, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('one of three devices is insured, after a look at its papers', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page, '17000001B');
  await openPage(page, face, 'myLine', '617000001');
  await tap(page, 'Dispositivos y seguros');
  await tap(page, 'Asegurar Nébula Mini');
  await page.getByRole('radio', { name: 'Seguro Global' }).check();
  await tap(page, 'Coberturas y franquicias');
  await expect(page.getByText('Si lo reparamos')).toContainText(/30,00 €.*90,00 €/);
  await stepBack(page);

  await page.getByRole('link', { name: 'condiciones generales' }).click();
  await page.getByLabel('Selecciona Idioma').selectOption('Inglés');
  // Listens on the whole context, so a document that opens in another tab counts too, and starts
  // before the tap that asks for it.
  const download = page.context().waitForEvent('response', (response) => response.url().endsWith('.pdf'));
  await tap(page, 'Información del producto');
  expect((await download).url()).toMatch(/\/ipidGlobalingles\.pdf$/);
  expect((await download).ok()).toBe(true);
  await stepBack(page);

  await page.getByRole('checkbox', { name: 'He leído' }).check();
  await tap(page, 'Contratar el seguro');
  await tap(page, 'Aceptar');
  // Seeing the other device's button first proves that the list has loaded, so the missing one
  // below means something.
  await expect(button(page, 'Asegurar Nébula X6')).toBeVisible();
  await expect(button(page, 'Asegurar Nébula Mini')).toHaveCount(0);

  await stepBack(page);
  await tap(page, 'Seguro de tu Nébula Mini');
  await expect(page.locator('mobile-insurance-details')).toContainText(/Seguro Global.*356789017000029.*9,95/s);
});
