import { Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const choose = (page: Page, name: RegExp) => page.getByRole('radio', { name }).check();

test('a mobile changes its tariff after reading of its penalty', { tag: '@phone' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page, '18000001V');
  await tap(page, '600 180 011');
  const counters = page.locator('page-home consumptions-counters');
  await expect(counters).toContainText(/de\s*20\sGB/);
  await openPage(page, face, 'myLine', '600180011');
  await page.locator('my-plan-box').getByRole('button', { name: 'Cambiar de tarifa' }).click();
  await choose(page, /50 GB/);
  await tap(page, 'Continuar');
  await expect(page.locator('ion-alert')).toContainText('pagarás 30,00 €');
  await tap(page, 'Entendido');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(page.locator('show-contract-summary')).toContainText('38,90');
  await page.getByRole('checkbox').check();
  await tap(page, 'Confirmar el cambio');
  await expect(page.locator('ion-alert')).toContainText('600 180 012 pasa a tener 25 GB');
  await tap(page, 'Aceptar');
  await expect(page.locator('change-rate')).toHaveCount(0);
  await expect(page.locator('my-plans').last()).toContainText('Tarifa Vuela 50 GB');
  await tap(page, 'Volver');
  await expect(counters).toContainText(/de\s*50\sGB/);
});

test('a pack is broken up once its contract has been accepted', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page, '18000003L');
  await openPage(page, face, 'myLine', '600180031');
  await tap(page, 'Cambiar de tarifa');
  await choose(page, /20 GB/);
  await tap(page, 'Continuar');
  await choose(page, /10 GB/);
  await tap(page, 'Continuar');
  await page.getByRole('checkbox').check();
  await tap(page, 'Ver el contrato');
  await expect(page.getByRole('button', { name: 'Descargar el contrato' })).toBeVisible();
  await expect(page.locator('contract-with-summary')).toContainText('32,85');
  await tap(page, 'Aceptar y contratar');
  await page.locator('ion-alert').getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('multiline-rate-change')).toHaveCount(0);
  await expect(page.locator('my-plans').last()).toContainText('Tarifa Vuela 20 GB');
});

test('a tariff undoes no speed that was raised since it was chosen', { tag: '@desktop' }, async ({ page, face }) => {
  test.slow();
  await page.goto('/');
  await signIn(page, '18000001V');
  for (const [number, rate] of [
    ['600180011', /50 GB/],
    ['910180001', /1 Gb/],
  ] as const) {
    await openPage(page, face, 'changeRate', number);
    await choose(page, rate);
    await tap(page, 'Continuar');
    await tap(page, 'Entendido');
    await page.getByRole('checkbox').check();
  }
  for (const notice of ['Ya tienes tu nueva tarifa', 'Tu pack ha cambiado']) {
    await tap(page, 'Confirmar el cambio');
    // The alert about the conditions may still be leaving.
    await expect(page.getByRole('alertdialog', { name: notice })).toBeVisible();
    await tap(page, 'Aceptar');
    await expect(page.locator('ion-alert')).toHaveCount(0);
  }
  await expect(page.locator('contract-change-rate')).toHaveCount(0);
  await expect(page.locator('change-rate')).toContainText(/Internet hasta 1 Gb.*20 GB.*45,90/s);
  await expect(page.getByRole('radio', { name: /50 GB/ })).not.toBeChecked();
});
