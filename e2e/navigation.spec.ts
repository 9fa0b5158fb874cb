import type { Locator, Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { setSwitch } from './support/sandbox';
import { goBack, home, menu, menuButton, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

/** The page has come to rest: the one before it has left the screen. */
async function expectPage(screen: Page | Locator, name: string): Promise<void> {
  await expect(screen.getByRole('banner').getByRole('heading')).toHaveText([name]);
  // A page is built a moment before it enters, and only then gets its address and its entry in the history.
  await expect(screen.locator('.ion-page-invisible')).toHaveCount(0);
}

async function openWorkshop(page: Page): Promise<void> {
  await page.goto('/?page=taller');
  await signIn(page);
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
    await page.evaluate(() => history.forward());
    await expectPage(page, 'Textos e imagen');
    await stepBack(page);
    await expectPage(page, 'Taller');
  }
  await goBack(page, face);
  await expect(home(page)).toBeVisible();
  await expect(page).toHaveURL(/#\/Home\/dashboard(App|Web)$/);
});

test('a link that an editor wrote into a text opens beside the app', async ({ page }) => {
  await openWorkshop(page);
  await page.getByRole('button', { name: 'Textos e imagen' }).click();
  const other = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'enlace a otra web' }).click();
  await other;
  await expectPage(page, 'Textos e imagen');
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
  await isOpen();
  await goBack(page, face);
  await expect(home(page)).toBeVisible();
});

test("a link for somebody else's line says so, and so does a push message", async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  const notice = page.getByRole('alertdialog').filter({ hasText: '600 200 201, que no está entre tus líneas' });
  await openPage(page, face, 'myInvoices', '600200201');
  await expect(notice).toContainText('Has entrado como Lucía Ferrer');
  if (!face.onPhone) return;
  await tap(page, 'Aceptar');
  await expect(notice).toHaveCount(0);
  await page.evaluate(() =>
    window.phone!.push({ link: '?page=mainSim&msisdn=600200201&notificationId=1', tapped: true }),
  );
  await expect(page.locator('main-sim')).toBeVisible();
  await expect(notice).toBeVisible();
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

test('an address entered as a modal closes opens its page', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  // As soon as the browser has stepped back, and while it still does.
  for (const moment of ['after', 'during']) {
    await openPage(page, face, 'tallerModal');
    await expect(page.locator('ion-modal :focus')).toBeVisible();
    await page.evaluate((moment) => {
      const enter = () => (location.hash = '#/Home/dashboardWeb/CmsPage/tallerTextos');
      if (moment === 'after') return addEventListener('popstate', () => setTimeout(enter), { once: true });
      history.back = () => {
        history.back = History.prototype.back;
        history.back();
        enter();
      };
    }, moment);
    await page.keyboard.press('Escape');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expectPage(page, 'Textos e imagen');
    await expect(page).toHaveTitle('Textos e imagen · Mi Brivona');
    await stepBack(page);
    await expect(home(page)).toBeVisible();
  }
});

test(
  'signed out, the way forward opens a public page at once, and only then',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await menuButton(page).click();
    await menu(page).getByRole('button', { name: 'Ayuda' }).click();
    await expectPage(page, 'Ayuda');
    await stepBack(page);
    await expect(page.locator('page-cms-content')).toHaveCount(0);
    await page.evaluate(() => history.forward());
    await expectPage(page, 'Ayuda');
    await stepBack(page);
    await signIn(page);
    await expect(home(page).getByRole('heading').first()).toBeVisible();
    await expect(page.locator('page-cms-content')).toHaveCount(0);
  },
);
