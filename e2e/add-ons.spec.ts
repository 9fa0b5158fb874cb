import { contractAddOn } from './support/add-on-order';
import { button, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('an add-on is contracted for two lines, listed, and cancelled', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await contractAddOn(page, face);
  await expect(page.locator('ion-alert')).toContainText(/Ya tienes el servicio.*600 100 101.*600 100 102/s);
  await tap(page, 'Aceptar');
  await expect(button(page, 'Bonos de datos')).toBeVisible();
  await expect(button(page, 'Navegación segura')).toHaveCount(0);

  await stepBack(page);
  await tap(page, 'Navegación segura');
  await tap(page, /^Dar de baja$/);
  await tap(page, 'Sí, darlo de baja');
  await tap(page, 'Aceptar');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await stepBack(page);
  await expect(button(page, 'Roaming en Europa')).toBeVisible();
  await expect(button(page, 'Navegación segura')).toHaveCount(0);
});
