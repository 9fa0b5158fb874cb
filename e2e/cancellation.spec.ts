/*
 * Walks the wizard for ending a line's service twice. The first pass withdraws a leave that is
 * already planned; the second requests one, steps back midway and then meets a server that fails.
 * The trouble set in the sandbox lasts until `endTrouble`, so the retry has to come after it.
 * Finally no modal or wizard is left, and a browser's address is that of the line's page.
 */
import { openPage } from './support/open-page';
import { endTrouble, setSwitch } from './support/sandbox';
import { goBack } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

// In both faces: only a browser has a history that must follow the pages.
test('a planned leave is withdrawn, and a request to cancel ends on the page before it', async ({
  page,
  face,
  sandboxUrl,
}) => {
  // `last()` takes the match latest in the document, since a page on its way out may still hold a
  // button of the same name.
  const tap = (name: string) => page.getByRole('button', { name }).last().click();
  await page.goto('/');
  await signIn(page, '01234567L');
  await openPage(page, face, 'myLine', '600200204');
  await tap('Dar de baja una línea');
  const wizard = page.locator('unsubscribe-service');
  await wizard.waitFor();

  await tap('Anular la baja');
  await tap('Sí, anularla');
  await tap('Aceptar');
  await expect(page.getByText('Esta línea ya tiene una baja programada')).toHaveCount(0);

  const line = page.getByRole('checkbox', { name: 'Línea 600 200 203' });
  const reason = page.getByRole('radio', { name: 'Me mudo' });
  await line.check();
  await tap('Continuar');
  await reason.check();
  // Stepping back removes the page of the reasons but not the answers: the line is still checked,
  // and so is the reason when the page returns.
  await goBack(page, face);
  await expect(reason).toHaveCount(0);
  await expect(line).toBeChecked();
  await tap('Continuar');
  await expect(reason).toBeChecked();

  await setSwitch(sandboxUrl, { path: '/end_unsubscribe/', status: 500 });
  await tap('Pedir baja');
  // The page of the lines may still be leaving.
  await expect(wizard.last()).toContainText('Hemos recibido tu solicitud');
  await page.getByText('No hemos podido abrir la página').waitFor();
  await endTrouble(sandboxUrl);
  await tap('Ver la solicitud');
  await page.locator('end-unsubscribe-service').getByRole('button', { name: 'Cambiar' }).click();
  await page.getByLabel('Teléfono de contacto').fill('+34 910 100 100');
  await tap('Guardar');
  await expect(page.getByText('Teléfono guardado')).toBeVisible();
  await tap('Aceptar');

  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(wizard).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Dar de baja una línea' })).toBeVisible();
  // `[^#]*` rejects an address with a second hash after `myLine`, and `$` one with anything after
  // the number.
  if (!face.onPhone) await expect(page).toHaveURL(/myLine[^#]*600200204$/);
});
