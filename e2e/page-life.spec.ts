import type { Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { setSwitch } from './support/sandbox';
import { goBack, tap, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const expectTitle = (page: Page, title: string) =>
  expect(page.locator('page-cms-content').getByRole('heading', { level: 1 })).toHaveText([title]);

/** Long before the app would give up waiting by itself. */
const expectNoSpinner = (page: Page) => expect(page.locator('ion-loading')).toHaveCount(0, { timeout: 3000 });

/** Holds back the answers of an address until they are let go. */
async function hold(page: Page, address: RegExp): Promise<() => Promise<void>> {
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  await page.route(address, async (route) => {
    await held;
    await route.continue();
  });
  return async () => {
    const answered = page.waitForResponse(address);
    letGo();
    await (await answered).finished();
  };
}

test('the way back calls off the page that was coming', async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  // The line of Inicio, which then has nothing to wait for itself.
  await openPage(page, face, 'myLine', '910100100');
  const letGo = await hold(page, /lineSettings\.json/);
  await tap(page, /^Ajustes/);
  await expect(page.locator('ion-loading')).toBeVisible();
  await goBack(page, face);
  await expectNoSpinner(page);
  await letGo();
  await usageLink(page).click();
  await expectTitle(page, 'Mi consumo');
});

test('the spinner of a silent router leaves with its page', { tag: '@phone' }, async ({ page, face }) => {
  await page.goto('/#/Home/dashboardApp/CmsPage/myWifi/2/910100100');
  await signIn(page);
  await page.evaluate(() => window.phone!.answer('MiNodrevoPlugin', 'getRouterIdentity', undefined, { delay: 1e6 }));
  await tap(page, /^Mi router/);
  await expect(page.locator('ion-loading')).toBeVisible();
  await goBack(page, face);
  await expectNoSpinner(page);
  await tap(page, /^Mis redes/);
  await expectTitle(page, 'Mis redes');
});

test(
  'news of a page that another covers waits for the customer',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    await page.goto('/#/Home/dashboardApp/CmsPage/myWifi/2/910100100');
    await signIn(page);
    await setSwitch(sandboxUrl, { path: 'serviceTest', method: 'POST', status: 500 });
    const letGo = await hold(page, /serviceTest/);
    await tap(page, /^Diagnosticar mi router/);
    await expect(page.getByText('Estamos comprobando si tu router responde.')).toBeVisible();
    await page.evaluate(() => window.phone!.push({ link: '?page=about&notificationId=1', tapped: true }));
    await expectTitle(page, 'Acerca de');
    await letGo();
    // It would close the notice, were that above this page.
    await goBack(page, face);
    await expect(page.getByText('El diagnóstico se ha interrumpido.')).toBeVisible();
    await tap(page, 'Aceptar');
    await expectTitle(page, 'Mi Wi-Fi');
  },
);

test('a step takes no tap while the next one is on its way', { tag: '@phone' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'simManagement', '600100102');
  await tap(page, 'Pedir una SIM o eSIM');
  await page.getByRole('radio', { name: 'Robo o pérdida' }).check();
  const letGo = await hold(page, /simFormat\.json/);
  await tap(page, 'Continuar');
  await tap(page, 'Entendido');
  // The spinner hides it from `getByRole`, and comes a moment after the tap.
  await page.locator('button', { hasText: 'Continuar' }).dispatchEvent('click');
  await letGo();
  await expect(page.getByRole('radio', { name: 'Tarjeta SIM' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test(
  'the second half of a double click leaves the question alone that the first has raised',
  { tag: '@desktop' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'simManagement', '600100102');
    await tap(page, 'Pedir una SIM o eSIM');
    await page.getByRole('radio', { name: 'Robo o pérdida' }).check();
    await page.getByRole('button', { name: 'Continuar' }).click();
    const answer = page.getByRole('button', { name: 'Entendido' });
    await answer.waitFor();
    await page.waitForTimeout(400);
    await page.mouse.down({ clickCount: 2 });
    await page.mouse.up({ clickCount: 2 });
    await answer.click({ timeout: 3000 });
    await expect(page.getByRole('radio', { name: 'Tarjeta SIM' })).toBeVisible();
  },
);
