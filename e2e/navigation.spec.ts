import type { Locator, Page } from '@playwright/test';
import { setSwitch } from './support/sandbox';
import { home, menu, menuButton } from './support/screens';
import { signIn } from './support/sign-in';
import { Face, expect, test } from './support/test';

/** The page has come to rest: the one before it has left the screen. */
const expectPage = (screen: Page | Locator, name: string) =>
  expect(screen.getByRole('banner').getByRole('heading')).toHaveText([name]);

/** The phone's own button, or the browser's. */
const goBack = (page: Page, face: Face) => (face.onPhone ? page.evaluate(() => window.phone!.back()) : page.goBack());

async function openWorkshop(page: Page): Promise<void> {
  await page.goto('/');
  await signIn(page);
  await menuButton(page).click();
  await menu(page).getByRole('button', { name: 'Taller' }).click();
  await expectPage(page, 'Taller');
}

test('one step back leaves one page, and a browser opens it again', async ({ page, face }) => {
  await openWorkshop(page);
  await page.getByRole('button', { name: 'Banners' }).dblclick();
  await expectPage(page, 'Banners');
  await page.getByRole('button', { name: 'Volver' }).click();
  await expectPage(page, 'Taller');

  await page.getByRole('button', { name: 'Textos e imagen' }).click();
  await expectPage(page, 'Textos e imagen');
  await goBack(page, face);
  await expectPage(page, 'Taller');
  if (!face.onPhone) {
    await page.goForward();
    await expectPage(page, 'Textos e imagen');
    await page.goBack();
    await expectPage(page, 'Taller');
  }
  await goBack(page, face);
  await expect(home(page)).toBeVisible();
  await expect(page).toHaveURL(/#\/Home\/dashboard(App|Web)$/);
});

test('a modal page closes before the page beneath it', async ({ page, face }) => {
  await openWorkshop(page);
  const modal = page.locator('ion-modal');
  const open = async () => {
    await page.getByRole('button', { name: 'Página modal' }).click();
    await expectPage(modal, 'Página modal');
  };
  await open();
  await page.getByRole('button', { name: 'Abrir otra encima' }).click();
  await expectPage(modal, 'Textos e imagen');
  await modal.getByRole('button', { name: 'Volver' }).click();
  await expectPage(modal, 'Página modal');
  await page.getByRole('button', { name: 'Cerrar' }).click();
  await expectPage(page, 'Taller');

  await open();
  await goBack(page, face);
  await expectPage(page, 'Taller');
  await goBack(page, face);
  await expect(home(page)).toBeVisible();
});

test('a link waits for the sign-in, and its page outlives a reload', async ({ page, face }) => {
  await page.goto('/?page=myLine&profile=mobile&msisdn=600100102');
  await signIn(page);
  const isOpen = async () => {
    await expectPage(page, 'Mi línea');
    // On the phone the line is in the address book.
    await expect(page.locator('page-bar').getByText(face.onPhone ? 'Bruno' : '600 100 102')).toBeVisible();
  };
  await isOpen();
  await page.reload();
  if (!face.onPhone) await signIn(page);
  await isOpen();

  if (face.onPhone) await page.evaluate(() => window.phone!.deepLink('brivona://app?page=help'));
  else await page.goto('/#/Home/dashboardWeb/CmsPage/help');
  await expectPage(page, 'Ayuda');
  await goBack(page, face);
  if (!face.onPhone) {
    await isOpen();
    await page.goBack();
  }
  await expect(home(page)).toBeVisible();
});

test('a session that expires within a modal leaves nothing of it above the sign-in', async ({
  page,
  face,
  sandboxUrl,
}) => {
  await openWorkshop(page);
  await page.getByRole('button', { name: 'Página modal' }).click();
  await setSwitch(sandboxUrl, { path: 'tallerTextos', expire: 'identity', times: 1, delay: 300 });
  await page.getByRole('button', { name: 'Abrir otra encima' }).click();
  if (!face.onPhone) await signIn(page);
  await expectPage(page, 'Textos e imagen');
  await expect(page.locator('ion-modal, ion-loading')).toHaveCount(0);
  await goBack(page, face);
  await expect(home(page)).toBeVisible();
});

test('a browser starts the app without a network, and keeps nothing but its files', async ({ page, context, face }) => {
  test.skip(face.onPhone, 'the files are on the phone');
  await page.goto('/');
  await signIn(page);
  await expect(home(page)).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  const readStored = () =>
    page.evaluate(async () => {
      const requests = await (await caches.open('brivona-files')).keys();
      return requests.map(({ url }) => new URL(url).pathname);
    });
  await expect.poll(readStored).toContain('/');
  expect((await readStored()).filter((path) => !/^\/(assets\/.+|[^/]*)$/.test(path))).toEqual([]);
  await context.setOffline(true);
  await page.reload();
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
});
