import { openPage } from './support/open-page';
import { readCode } from './support/sandbox';
import { tap } from './support/screens';
import { giveCode } from './support/second-factor';
import { signIn } from './support/sign-in';
import { chooseCard } from './support/sim-order';
import { expect, test } from './support/test';

test('a lost card is replaced, and the new one activated', { tag: '@phone' }, async ({ page, face, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'simManagement', '600100102');
  await tap(page, 'Pedir una SIM o eSIM');
  await chooseCard(page);
  await expect(page.locator('sm-confirm-data')).toContainText(/600 100 102.*Oficina La Latina.*2,95/);
  // Who comes back to the order by a link goes on with it.
  await openPage(page, face, 'simReason', '600100102');
  await tap(page, 'Confirmar');
  await tap(page, 'Verificar');
  await giveCode(page, sandboxUrl);
  await tap(page, 'Aceptar');

  await tap(page, 'Activa tu SIM nueva');
  const iccid = await readCode(sandboxUrl);
  await page.getByRole('textbox', { name: 'ICCID' }).fill(iccid);
  await tap(page, 'Activar');
  await tap(page, 'Aceptar');
  await expect(page.locator('sim-management').getByText(iccid)).toBeVisible();
  await expect(page.getByText('Activa tu SIM nueva')).toHaveCount(0);
  await expect(page.locator('sm-replacement-reason, sm-confirm-data')).toHaveCount(0);
});

test('the QR of an eSIM is shown for a code', { tag: '@desktop' }, async ({ page, face, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page, '20000001Y');
  await openPage(page, face, 'simManagement', '602000002');
  await tap(page, 'Instala tu eSIM');
  await expect(page.getByRole('button', { name: 'Enviar código' })).toBeDisabled();
  await page.getByRole('radio', { name: '602 000 001' }).click();
  await tap(page, 'Enviar código');
  await giveCode(page, sandboxUrl);
  await expect(page.getByRole('img', { name: 'Código QR de tu eSIM' })).not.toHaveJSProperty('naturalWidth', 0);
});
