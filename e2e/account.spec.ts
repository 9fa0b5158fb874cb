/*
 * Changes a customer's own data and papers as a user would, from the menu down to the final
 * notice. Both tests come in through `openAccount` and then check what is left after the notice is
 * closed: the new values on a page opened afresh, or the page beneath the upload.
 */
import { Page } from '@playwright/test';
import { menuButton, tap } from './support/screens';
import { giveCode } from './support/second-factor';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

async function openAccount(page: Page, entry: string): Promise<void> {
  await page.goto('/');
  await signIn(page);
  await menuButton(page).click();
  await tap(page, 'Mi cuenta');
  await tap(page, entry);
}

test(
  'phone and e-mail change with a code each, and stay changed',
  { tag: '@desktop' },
  async ({ page, sandboxUrl }) => {
    await openAccount(page, 'Mis datos');
    // Both changes take the same steps, so a row holds just the names, the value and the notice.
    // The second starts where the first was closed, which needs the list of rows to be there
    // again.
    for (const [row, field, value, notice] of [
      ['Cambiar teléfono', 'Nuevo teléfono', '611 222 333', 'Teléfono cambiado'],
      ['Cambiar correo', 'Nuevo correo', 'nueva@correo.test', 'Correo cambiado'],
    ]) {
      await tap(page, row);
      await page.getByLabel(field).fill(value);
      await tap(page, 'Guardar');
      await tap(page, 'Verificar');
      await giveCode(page, sandboxUrl);
      await expect(page.getByText(notice)).toBeVisible();
      await tap(page, 'Aceptar');
    }
    await tap(page, 'Volver');
    // Waits until the old page is gone, so that the values below are read from a page opened anew
    // and not from the one that made the change.
    await expect(page.locator('personal-data')).toHaveCount(0);
    await tap(page, 'Mis datos');
    // A pattern is matched against the text as it stands; `\s` also takes a no-break space between
    // the groups of digits.
    await expect(page.locator('personal-data')).toContainText(/611\s222\s333.*nueva@correo\.test/);
  },
);

test('a receipt opens as a PDF, and an upload leads one page back', { tag: '@desktop' }, async ({ page, context }) => {
  await openAccount(page, 'Mi documentación');
  await page
    .getByText(/^Comprobante CV-/)
    .first()
    .click();
  // Listening starts before the click, or a quick answer could be missed. The context hears the
  // answers of all its pages, so it doesn't matter whether the PDF opens in a new one.
  const pdf = context.waitForEvent('response', (answer) => answer.headers()['content-type'] === 'application/pdf');
  await page.getByRole('button', { name: 'Descargar' }).click();
  await pdf;

  await tap(page, 'Enviar documentación');
  const chooser = page.waitForEvent('filechooser');
  await tap(page, 'Elegir un archivo');
  // The file is made in memory from a few bytes, so the test needs none on disk.
  await (await chooser).setFiles({ name: 'dni.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('foto') });
  await tap(page, 'Enviar documentos');
  await page.getByRole('button', { name: 'Enviar', exact: true }).click();
  await expect(page.getByText('Documentos enviados')).toBeVisible();
  await tap(page, 'Aceptar');
  await expect(page.locator('upload-documentation')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Mi documentación' })).toBeVisible();
});
