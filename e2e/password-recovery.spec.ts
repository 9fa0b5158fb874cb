import { openPage } from './support/open-page';
import { readCode } from './support/sandbox';
import { home, menu, menuButton } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const roads = [
  { document: '12345678Z', receiver: '600 100 102', tag: '@phone' },
  { document: 'X1234567L', receiver: 'olivia.bennett@correo.test', tag: '@desktop' },
];

for (const { document, receiver, tag } of roads) {
  test(`a new password by a code to ${receiver}`, { tag }, async ({ page, face, sandboxUrl }) => {
    await page.goto('/');
    await page.getByLabel('NIF - NIE - CIF').fill(document);
    await page.getByLabel('Contraseña', { exact: true }).fill('Olvidada1');
    await page.getByRole('button', { name: 'He olvidado mi contraseña' }).click();
    await page.getByRole('button', { name: 'Continuar' }).click();
    const line = page.getByRole('radio', { name: receiver });
    const code = page.getByRole('button', { name: 'Recibir y escribir el código' });
    await code.waitFor();
    // A code that is only sent could be typed nowhere.
    await expect(page.locator('verify-mobile, verify-email').locator('.button')).toHaveText(await code.innerText());
    if (await line.count()) await line.check();
    await code.click();
    await expect(page.getByText(`Te enviamos un código de 8 cifras a ${receiver}`)).toBeVisible();

    const screen = page.locator('token-password');
    // A link from outside waits for the sign-in.
    if (face.onPhone) await openPage(page, face, 'myInvoices', '600100102');
    const field = screen.getByLabel('Código de 8 cifras');
    const goOn = screen.getByRole('button', { name: 'Continuar' });
    await field.fill('00000000');
    await goOn.click();
    await expect(page.getByRole('alert')).toHaveText('El código no es correcto. Si has pedido varios, vale el último.');
    await field.fill((await readCode(sandboxUrl)).replace(/^.{4}/, '$& '));
    await goOn.click();

    await page.getByLabel('Nueva contraseña').fill('Almendro14');
    await page.getByLabel('Repite la contraseña').fill('Almendro14');
    await page.getByRole('button', { name: 'Guardar contraseña' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Aceptar' }).click();

    const signIn = page.locator('page-login');
    await expect(signIn.getByLabel('NIF - NIE - CIF')).toHaveValue(document);
    await expect(signIn.getByLabel('Contraseña', { exact: true })).toHaveValue('');
    await signIn.getByLabel('Contraseña', { exact: true }).fill('Almendro14');
    await signIn.getByRole('button', { name: 'Entrar' }).click();
    await expect(face.onPhone ? page.getByRole('heading', { name: 'Facturas', level: 1 }) : home(page)).toBeVisible();
  });
}

test('who signs in after a reload in the recovery is not led back into it', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'He olvidado mi contraseña' }).click();
  await expect(page).toHaveURL(/newPasswordUser/);
  await page.reload();
  const asked = page.waitForResponse(/newPasswordUser\.json/);
  await signIn(page);
  await asked;
  await menuButton(page).click();
  await expect(menu(page).getByRole('button', { name: 'Cerrar sesión' })).toBeInViewport();
  await expect(page.locator('page-cms-content, ion-toast')).toHaveCount(0);
});
