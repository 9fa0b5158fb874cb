import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/support/rest';
import { openPage } from './support/open-page';
import { endTrouble, readRequests, setSwitch } from './support/sandbox';
import { home, menuButton, tap, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { chooseCard } from './support/sim-order';
import { Face, expect, test } from './support/test';

/** What the page's stores hold, as one text. */
const readStores = (page: Page) =>
  page.evaluate(async () => {
    const database = await new Promise<IDBDatabase>((resolve) => {
      const request = indexedDB.open('brivona');
      request.onsuccess = () => resolve(request.result);
    });
    const records = await new Promise((resolve) => {
      const request = database.transaction('records').objectStore('records').getAll();
      request.onsuccess = () => resolve(request.result);
    });
    database.close();
    const secrets: unknown = JSON.parse(localStorage.getItem('phoneSimulator') ?? '{}').secrets;
    return JSON.stringify([records, secrets, { ...sessionStorage }, document.cookie, location.href]);
  });

async function signOut(page: Page): Promise<void> {
  await menuButton(page).click();
  await page.getByText('Cerrar sesión').click();
  const notice = page.locator('modal-logout-app');
  const question = page.getByText('¿Seguro que deseas cerrar sesión?');
  await notice.or(question).waitFor();
  if (await notice.isVisible()) {
    await notice.getByRole('button', { name: 'Continuar' }).click();
    await page.locator('logging-out').getByRole('button', { name: 'Cerrar sesión' }).click();
  } else await page.getByRole('button', { name: 'Sí', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
}

test('a sign-out leaves nothing of the customer on the device', async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await expect.poll(() => readStores(page)).toContain('12345678Z');
  await signOut(page);
  await expect.poll(() => readStores(page)).not.toMatch(/12345678|910100100|600100101|Lucía|logindata_|ssosesion/);
  await signIn(page, '01234567L');
  if (!face.onPhone) return;
  // Neither push messages nor the platform stay with the former customer's line.
  const readCalls = () =>
    page.evaluate(() => window.phone!.calls.map(({ action, args }) => [action, ...args].join()).join('\n'));
  await expect.poll(readCalls).toMatch(/sendToken.*600100101[^]*deleteToken[^]*sendToken.*600200201/);
  await expect.poll(readCalls).toMatch(/login.*600100101[^]*logout[^]*login.*600200201/);
});

test('after a sign-out the backend answers its cookie no more, and the next customer stays', async ({
  page,
  context,
  sandboxUrl,
}) => {
  const asked = page.waitForRequest(/customerView/);
  await page.goto('/');
  await signIn(page);
  const request = await asked;
  await expect(home(page)).toBeVisible();
  const cookie = (await context.cookies()).map(({ name, value }) => `${name}=${value}`).join('; ');
  const ask = async () => (await fetch(request.url(), { headers: { cookie } })).status;
  expect(await ask()).toBe(200);
  // Its answer takes the cookie away, and comes late.
  await setSwitch(sandboxUrl, { path: '/salir', delay: 2000 });
  await signOut(page);
  await signIn(page, '01234567L');
  expect(await ask()).toBe(401);
  await usageLink(page).click();
  await expect(page.getByRole('heading', { name: 'Mi consumo' })).toBeVisible();
});

test('a sign-out that the service has missed is repeated at the next start', async ({ page, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page);
  await setSwitch(sandboxUrl, { path: 'area-privada/salir', status: 502, times: 1 });
  await signOut(page);
  const countSignOuts = async () =>
    (await readRequests(sandboxUrl)).filter((request) => request.includes('/salir')).length;
  await expect.poll(countSignOuts).toBe(1);
  await page.reload();
  await expect.poll(countSignOuts).toBe(2);
});

test('a phone signs the customer in again after a restart, a browser asks for the password', async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await page.reload();
  if (face.onPhone) await expect(home(page)).toBeVisible();
  else await expect(page.getByLabel('NIF - NIE - CIF')).toHaveValue('12345678Z');
});

test(
  'a phone remembers nobody against their wish, also after an expiry',
  { tag: '@phone' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await page.getByText('Recuérdame').click();
    await signIn(page);
    await expect(usageLink(page)).toBeVisible();
    await setSwitch(sandboxUrl, { path: 'myConsumptions', expire: 'microservice', times: 1 });
    await usageLink(page).click();
    await signIn(page);
    await expect(page.getByRole('heading', { name: 'Mi consumo' })).toBeVisible();
    await page.reload();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
    await expect(page.getByRole('switch', { name: 'Recuérdame' })).not.toBeChecked();
  },
);

test('an outage makes the phone forget nobody', { tag: '@phone' }, async ({ page, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page);
  await setSwitch(sandboxUrl, { path: 'customerView', status: 503 });
  await page.reload();
  await page.getByText('No hemos podido entrar').waitFor();
  await tap(page, 'Aceptar');
  await expect(page.getByLabel('Contraseña', { exact: true })).toHaveValue('Brivona2025');
  await endTrouble(sandboxUrl);
  await page.reload();
  await expect(home(page)).toBeVisible();
});

test('a phone’s customer signs out though the CMS is down', { tag: '@phone' }, async ({ page, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page);
  await expect(usageLink(page)).toBeVisible();
  await setSwitch(sandboxUrl, { path: '/cmsapp.*json|cms_backups/', status: 500 });
  await menuButton(page).click();
  await page.getByText('Cerrar sesión').click();
  await tap(page, 'Continuar');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  await expect.poll(() => readStores(page)).not.toContain('logindata_');
});

test(
  'who signs in or out in one window of a browser does so in all',
  { tag: '@desktop' },
  async ({ page, context, face }) => {
    // Four starts of the app and four sign-ins.
    test.slow();
    const other = await context.newPage();
    for (const window of [page, other]) {
      await window.goto('/');
      await signIn(window);
    }
    await expect(home(page)).toBeVisible();
    await openPage(page, face, 'myLine', '600100101');
    await expect(page.getByRole('heading', { name: 'Mi línea' })).toBeVisible();
    await other.reload();
    await signIn(other, '01234567L');
    await expect(page.getByText('Tu sesión ha caducado')).toBeVisible();
    // The address still names the line of who was here before.
    const rest = watchRequests(page);
    await page.reload();
    await signIn(page, '01234567L');
    await expect(home(page)).toBeVisible();
    await rest();
    await expect(page).toHaveURL(/#\/Home\/dashboardWeb$/);
    await expect(home(other)).toBeVisible();

    await menuButton(other).click();
    await other.getByText('Cerrar sesión').click();
    await other.getByRole('button', { name: 'Sí', exact: true }).click();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  },
);

test(
  'a page that the browser had put aside comes back only to who is still signed in',
  { tag: '@desktop' },
  async ({ page, context }) => {
    test.slow();
    // It hears nothing of other windows.
    await page.addInitScript(() => (BroadcastChannel.prototype.addEventListener = () => undefined));
    const comeBack = () =>
      page.evaluate(() => window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })));
    const other = await context.newPage();
    for (const window of [page, other]) {
      await window.goto('/');
      await signIn(window);
    }
    await comeBack();
    await usageLink(page).click();
    await expect(page.getByRole('heading', { name: 'Mi consumo' })).toBeVisible();

    await other.reload();
    await signIn(other, '01234567L');
    await comeBack();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  },
);

test(
  'without a network a browser says which page it lacks, and lets the customer sign out',
  { tag: '@desktop' },
  async ({ page, context }) => {
    const rest = watchRequests(page);
    await page.goto('/');
    await signIn(page);
    await expect(usageLink(page)).toBeVisible();
    await rest();
    await context.setOffline(true);
    await usageLink(page).click();
    await expect(page.getByText('No hemos podido abrir la página')).toBeVisible();
    await menuButton(page).click();
    await page.getByText('Cerrar sesión').click();
    await page.getByRole('button', { name: 'Sí', exact: true }).click();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  },
);

test('an expired session leads back to the page that was asked for', async ({ page, face, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page);
  await setSwitch(sandboxUrl, { path: 'myConsumptions.json', expire: 'microservice', times: 1 });
  await usageLink(page).click();
  if (!face.onPhone) {
    await expect(page.getByText('Tu sesión ha caducado')).toBeVisible();
    await expect(page.locator('ion-toast')).toHaveCount(1);
    await page.getByLabel('Contraseña', { exact: true }).fill('Brivona2025');
    await page.getByRole('button', { name: 'Entrar' }).click();
  }
  const countSignIns = async () =>
    (await readRequests(sandboxUrl)).filter((request) => request.endsWith('/loginApp')).length;
  await expect.poll(countSignIns).toBe(2);
  await expect(page.getByRole('heading', { name: 'Mi consumo' })).toBeVisible();
  expect(await countSignIns()).toBe(2);
});

test(
  'a phone that signs in again by itself goes on with the chosen line, and tells of the step that is lost',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    const second = home(page).getByRole('button', { name: /600 100 102|Bruno/ });
    const expire = (path: string) => setSwitch(sandboxUrl, { path, expire: 'microservice', times: 1 });
    // What only the change of line asks for: the dashboard may still be loading.
    await expire('msisdn/600100102');
    await second.click();
    const countSignIns = async () =>
      (await readRequests(sandboxUrl)).filter((each) => each.endsWith('/loginApp')).length;
    await expect.poll(countSignIns).toBe(2);
    await expect(page.locator('page-auto-login')).toHaveCount(0);
    await expect(home(page).locator('[aria-current]')).toContainText('600 100 102');
    await openPage(page, face, 'simManagement');
    await tap(page, 'Pedir una SIM o eSIM');
    await page.getByRole('radio', { name: 'Quiero otro formato' }).check();
    await tap(page, 'Continuar');
    await page.getByRole('radio', { name: 'Tarjeta SIM' }).check();
    await expire('simDelivery');
    await tap(page, 'Continuar');
    await tap(page, 'Quiero la tarjeta');
    await expect(page.getByText('Lo que tenías a medias empieza de nuevo.')).toBeVisible();
    await expect(page.getByRole('radio', { name: 'Quiero otro formato' })).not.toBeChecked();
  },
);

test('maintenance keeps everybody out until they have read why', async ({ page, sandboxUrl }) => {
  await setSwitch(sandboxUrl, { path: 'featureToggles', body: { cortinilla: true }, delay: 300 });
  await page.goto('/');
  await expect(page.getByText('En estos momentos estamos mejorando el servicio.')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
});

test(
  'the browser’s back leaves the notice of the maintenance on screen',
  { tag: '@desktop' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'He olvidado mi contraseña' }).click();
    await expect(page).toHaveURL(/CmsPage/);
    await setSwitch(sandboxUrl, { path: 'featureToggles', body: { cortinilla: true } });
    await page.reload();
    const notice = page.getByRole('alertdialog');
    await expect(notice).toBeVisible();
    await page.goBack();
    await notice.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  },
);

const reason = (page: Page) => page.getByRole('radio', { name: 'Robo o pérdida' });

async function beginOrder(page: Page, face: Face): Promise<void> {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'simManagement', '600100102');
  await tap(page, 'Pedir una SIM o eSIM');
}

async function enterAgain(page: Page): Promise<void> {
  await expect(page.getByLabel('NIF - NIE - CIF', { exact: true })).not.toHaveValue('');
  await page.getByLabel('Contraseña', { exact: true }).fill('Brivona2025');
  await tap(page, 'Entrar');
}

test(
  'a session that ends on the way to the second step of an order leads back to the first',
  { tag: '@desktop' },
  async ({ page, face, sandboxUrl }) => {
    await beginOrder(page, face);
    await reason(page).check();
    await setSwitch(sandboxUrl, { path: 'simFormat', expire: 'microservice', times: 1 });
    await tap(page, 'Continuar');
    await tap(page, 'Entendido');
    await enterAgain(page);
    await expect(reason(page)).not.toBeChecked();
  },
);

test(
  'a session that ends with an order leads back to where it can begin again, and tells',
  { tag: '@desktop' },
  async ({ page, face, sandboxUrl }) => {
    await beginOrder(page, face);
    await chooseCard(page);
    await setSwitch(sandboxUrl, { path: 'productOrder', method: 'POST', expire: 'microservice', times: 1 });
    await tap(page, 'Confirmar');
    await expect(page.getByRole('alertdialog')).toContainText('comprueba si ya está hecho');
    await tap(page, 'Aceptar');
    await enterAgain(page);
    await expect(reason(page)).toBeVisible();
  },
);

test(
  'a session that ends with the code for an order leads back too, and tells that nothing was made',
  { tag: '@desktop' },
  async ({ page, face, sandboxUrl }) => {
    await beginOrder(page, face);
    await chooseCard(page);
    await tap(page, 'Confirmar');
    await expect(page.getByRole('button', { name: 'Verificar' })).toBeVisible();
    await setSwitch(sandboxUrl, { path: 'segundoFactor', expire: 'microservice', times: 1 });
    await tap(page, 'Verificar');
    await expect(page.getByText('todo sigue como estaba')).toBeVisible();
    await tap(page, 'Aceptar');
    await enterAgain(page);
    await expect(reason(page)).toBeVisible();
  },
);
