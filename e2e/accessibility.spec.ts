import { readdirSync, readFileSync } from 'node:fs';
import AxeBuilder from '@axe-core/playwright';
import type { Locator, Page } from '@playwright/test';
import { setSwitch } from './support/sandbox';
import { signIn } from './support/sign-in';
import { Face, expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** Fails for what keeps people from using the page on screen; the test goes on with its other pages. */
async function check(page: Page, name: string): Promise<void> {
  await expect(page.locator('ion-loading, [aria-busy=true], .waiting[role=status]')).toHaveCount(0);
  // Without this mode each check opens a tab of its own, for frames of other sites.
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
  const faults = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => [id, ...nodes.map(({ html }) => html)]);
  expect.soft(faults, name).toEqual([]);
}

/** Where a page is more than a menu or an alert: it has one heading that says what it is. */
async function checkPage(page: Page, name: string): Promise<void> {
  await expect(page.getByRole('heading', { level: 1 }), name).toHaveCount(1);
  await check(page, name);
}

async function openPage(page: Page, face: Face, id: string): Promise<void> {
  if (face.onPhone) await page.evaluate((id) => window.phone!.deepLink(`brivona://app?page=${id}`), id);
  else await page.goto(`/#/Home/dashboardWeb/CmsPage/${id}`);
}

const menuButton = (page: Page) => page.getByRole('button', { name: 'Menú' }).locator('visible=true').last();

/** These are parts of the app's frame, are reached on a way of their own, or open another program. */
const isPageOfItsOwn = (id: string) => !/^(dashboard|menu)|\.|^tallerTiendaFuera$/.test(id);

for (const feature of readdirSync('sandbox/cms').filter((folder) => folder !== 'credentials')) {
  test(`nobody is kept from the pages of ${feature}`, async ({ page, face }) => {
    test.slow();
    const ids = readdirSync(`sandbox/cms/${feature}`).map((file) => file.replace(/\.json$/, ''));
    await page.goto('/');
    await signIn(page);
    for (const id of ids.filter(isPageOfItsOwn)) {
      const file = readFileSync(`sandbox/cms/${feature}/${id}.json`, 'utf8');
      const { Titulo, EsModal } = (JSON.parse(file) as { Page: Record<string, string> }).Page;
      await openPage(page, face, id);
      await expect(page.getByRole('heading', { name: Titulo, level: 1, exact: true })).toBeVisible();
      await checkPage(page, id);
      if (EsModal === 'Si') await page.keyboard.press('Escape');
      else await expect(page).toHaveTitle(`${Titulo} · Mi Brivona`);
    }
  });
}

for (const document of ['12345678Z', '01234567L', '11111111H', '22222222J']) {
  test(`nobody is kept from the dashboard of ${document}`, async ({ page }) => {
    await page.goto('/');
    await signIn(page, document);
    await expect(page.locator('page-home').getByRole('heading').first()).toBeVisible();
    await checkPage(page, 'dashboard');
    await menuButton(page).click();
    await expect(page.locator('ion-menu').getByRole('button', { name: 'Cerrar sesión' })).toBeInViewport();
    await check(page, 'menu');
    const lines = page.locator('ion-menu').getByRole('button', { name: 'Cambiar de línea' });
    if (!(await lines.isVisible())) return;
    await lines.click();
    await check(page, 'lines');
  });
}

test('nobody is kept from signing in, or from a new password', async ({ page }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await expect(page.getByRole('alert')).toBeVisible();
  await checkPage(page, 'sign-in');
  await menuButton(page).click();
  await expect(page.locator('ion-menu').getByRole('button').first()).toBeInViewport();
  await check(page, 'menu');
  await page.keyboard.press('Escape');

  await page.getByLabel('NIF - NIE - CIF').fill('12345678Z');
  await page.getByRole('button', { name: 'He olvidado mi contraseña' }).click();
  const goOn = () => page.getByRole('button', { name: 'Continuar' }).last().click();
  const screen = (name: string) => expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
  await screen('Nueva contraseña');
  await checkPage(page, 'document');
  await goOn();
  await screen('¿A qué móvil te la enviamos?');
  await checkPage(page, 'phone');
  await page.getByRole('radio').last().check();
  await page.getByRole('button', { name: 'Recibir una clave y escribirla aquí' }).click();
  await screen('Escribe tu clave');
  await goOn();
  await checkPage(page, 'code');
  const [{ code }] = (await (await page.request.get('/sandbox/outbox?format=json')).json()) as { code: string }[];
  await page.getByLabel('Clave de 8 cifras').fill(code);
  await goOn();
  await screen('Crea tu contraseña');
  await checkPage(page, 'new password');
});

test('nobody is kept from what alerts say', async ({ page, face, sandboxUrl }) => {
  const alert = page.getByRole('alertdialog').or(page.locator('ion-alert').getByRole('dialog'));
  const checkAlert = async (name: string) => {
    await expect(alert).toBeVisible();
    await check(page, name);
    await alert.getByRole('button').last().click();
    await expect(alert).toBeHidden();
  };
  await page.goto('/');
  await page.getByRole('button', { name: 'Más sobre Política de privacidad' }).click();
  await checkAlert('information');
  await page.getByLabel('NIF - NIE - CIF').fill('55555555K');
  await page.getByLabel('Contraseña', { exact: true }).fill('Brivona2025');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await checkAlert('notification');
  await page.getByLabel('NIF - NIE - CIF').fill('44444444A');
  await page.getByLabel('Contraseña', { exact: true }).fill('12345678');
  await page.getByRole('button', { name: 'Entrar' }).click();
  await checkAlert('warning');
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'notifications_config');
  await page.getByRole('switch').first().click();
  await checkAlert('success');
  await setSwitch(sandboxUrl, { path: 'subscription', method: 'POST', status: 500 });
  await page.getByRole('switch').first().click();
  await checkAlert('error');
});
