import { Page } from '@playwright/test';
import { button, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

async function goBackTo(page: Page, title: string): Promise<void> {
  await tap(page, /^Volver$/);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText([title]);
}

test('what is changed at home shows from anywhere', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/#/Home/dashboardApp/CmsPage/myWifi/2/910100100');
  await signIn(page);

  await tap(page, /^Mi router/);
  await tap(page, 'Continuar');
  await tap(page, 'Escanear el código');
  await expect(page.getByText('Nodrevo Fibra')).toBeVisible();
  await tap(page, /^Redes Wi-Fi/);
  await tap(page, /^Invitado/);
  await tap(page, 'Cambiar datos');
  await page.getByLabel('Nombre de la red').fill('Visitas');
  await tap(page, 'Guardar');
  await tap(page, 'Aceptar');
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(['Mi red']);
  await goBackTo(page, 'Redes Wi-Fi');
  await expect(page.getByRole('button', { name: 'Visitas Encendida' })).toBeVisible();
  await goBackTo(page, 'Mi router');
  await goBackTo(page, 'Mi Wi-Fi');

  await tap(page, /^Mis redes/);
  await tap(page, 'Visitas Encendida');
  await page.getByRole('switch').click();
  await tap(page, 'Apagar');
  await tap(page, 'Aceptar');
  await goBackTo(page, 'Mis redes');
  await expect(page.getByRole('button', { name: 'Visitas Apagada' })).toBeVisible();
});

test('a device that the customer blocks changes its list, and is let in again', async ({ page, face }) => {
  const goBack = () => tap(page, /^Volver$/);
  const answer = async (text: string) => {
    await expect(page.getByText(text)).toBeVisible();
    await tap(page, 'Aceptar');
  };
  await page.goto('/');
  await signIn(page);
  await tap(page, face.onPhone ? 'Menú' : /^910 100 100/);
  await tap(page, /^Mi Wi-Fi/);
  await tap(page, /^Dispositivos conectados/);
  await tap(page, /^Consola/);
  await tap(page, 'Bloquear');
  await expect(page.getByText('te quedarás sin conexión')).toBeVisible();
  await tap(page, 'Bloquear');
  await expect(page.getByText('Este dispositivo ya no puede entrar en tu Wi-Fi.')).toBeVisible();
  await button(page, 'Aceptar').focus();
  // The key is held beyond the notice, which must not let the device in again.
  await expect(async () => {
    await page.keyboard.down('Enter');
    await expect(button(page, 'Desbloquear')).toBeFocused({ timeout: 100 });
  }).toPass();
  await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await goBack();
  await expect(button(page, /^android/)).toBeVisible();
  await expect(button(page, /^Consola/)).toHaveCount(0);
  await goBack();

  await tap(page, /^Dispositivos bloqueados/);
  await tap(page, /^Consola/);
  await tap(page, 'Desbloquear');
  await answer('Este dispositivo ya puede volver a entrar en tu Wi-Fi.');
  await goBack();
  await expect(button(page, /^Tablet/)).toBeVisible();
  await expect(button(page, /^Consola/)).toHaveCount(0);
});

test("a schedule's menu does not stay over the page that a message opens", { tag: '@phone' }, async ({ page }) => {
  await page.goto('/#/Home/dashboardApp/CmsPage/myWifi/2/910100100');
  await signIn(page);
  for (const name of [/^Mi router/, 'Continuar', 'Escanear el código', /^Dispositivos Qui.n est/])
    await tap(page, name);
  await page.locator('button[router-row]').locator('visible=true').first().click();
  await tap(page, /^Horario sin/);
  await tap(page, 'Añadir un horario');
  await page
    .getByText(/^\s*L\s*$/)
    .locator('visible=true')
    .click();
  await tap(page, 'Guardar el horario');
  await tap(page, 'Aceptar');
  await tap(page, /^Opciones del/);
  await expect(page.getByRole('button', { name: 'Borrar' })).toBeVisible();

  await page.evaluate(() => window.phone!.push({ link: '?page=about&notificationId=1', tapped: true }));
  await expect(page.getByRole('heading', { level: 1 })).toHaveText(['Acerca de']);
  await expect(page.locator('ion-popover')).toHaveCount(0);
});

test(
  'the robot opens one ticket for a cut fibre, which stops the next diagnosis and shows among the incidents',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/#/Home/dashboardWeb/CmsPage/myWifi/6/612100005');
    await signIn(page, '21000001N');

    await tap(page, /^Diagnosticar mi router/);
    const ticket = await page.getByText(/^INC\d+$/).innerText();
    await goBackTo(page, 'Mi Wi-Fi');
    await tap(page, /^Diagnosticar mi router/);
    await tap(page, 'Ver incidencia');
    await expect(page.getByText(`Incidencia ${ticket}`)).toBeVisible();
    await expect(page.getByText('La tiene nuestro equipo técnico.')).toBeVisible();
  },
);
