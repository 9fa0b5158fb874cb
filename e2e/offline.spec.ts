import { openPage } from './support/open-page';
import { button, home, stepBack, tap } from './support/screens';
import { signIn, tryToSignIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'allow' });

test(
  'a browser starts the app without a network, and keeps nothing but its files',
  { tag: '@desktop' },
  async ({ page, context }) => {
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
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);
    await page.reload();
    // Some versions of Chromium forget it with the page.
    await context.setOffline(false);
    await context.setOffline(true);
    await tryToSignIn(page);
    await expect(page.getByRole('alertdialog')).toContainText('conexión');
  },
);

test(
  'a browser whose store of files never answers starts the app all the same, and a slow one without a network',
  { tag: '@desktop' },
  async ({ page, context }) => {
    await page.goto('/');
    await page.evaluate(() => navigator.serviceWorker.ready);
    // From now on the worker has a part in it.
    await page.reload();
    await expect(button(page, 'Entrar')).toBeVisible();
    await page.waitForLoadState('networkidle');
    const startWithin = async (time: number) => {
      await context.serviceWorkers()[0].evaluate((time) => {
        const match = CacheStorage.prototype.match.bind(caches);
        caches.match = (request) => new Promise((resolve) => setTimeout(() => resolve(match(request)), time));
      }, time);
      // The page that is open has the files in its memory.
      const other = await context.newPage();
      await other.goto('/');
      await expect(button(other, 'Entrar')).toBeVisible();
      await other.close();
    };
    await startWithin(600_000);
    await context.setOffline(true);
    await startWithin(1500);
  },
);

test(
  'a start that fails offers another, also after a page in the place of its script',
  { tag: '@desktop' },
  async ({ page, context }) => {
    await page.goto('/');
    await page.evaluate(() => navigator.serviceWorker.ready);
    await context.route(/main-/, (route) => route.fulfill({ contentType: 'text/html', body: 'No existe' }));
    await page.reload();
    await expect(page.getByRole('alert')).toContainText('No hemos podido abrir la app.');
    await context.unroute(/main-/);
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Reintentar' })).toBeHidden();
  },
);

test("a script of others that fails is none of the start's", { tag: '@desktop' }, async ({ page }) => {
  let arrive = () => {};
  const line = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/main-/, (route) => line.then(() => route.continue()));
  await page.goto('/', { waitUntil: 'commit' });
  await page.locator('#start-failure').waitFor({ state: 'attached' });
  const failed = page.waitForEvent('pageerror');
  await page.evaluate(() => void setTimeout(() => JSON.parse('<html>')));
  await failed;
  await expect(page.getByRole('alert')).toBeHidden();
  arrive();
  await expect(button(page, 'Entrar')).toBeVisible();
});

test(
  'the offer of a new version is reached by keyboard over a modal too',
  { tag: '@desktop' },
  async ({ page, context, face }) => {
    await page.goto('/');
    await signIn(page, '33333333P');
    await expect(button(page, 'Pagar ahora')).toBeVisible();
    // The code that all pages share may still be on its way, and without it no modal opens.
    await openPage(page, face, 'help');
    await expect(page.getByRole('heading', { name: 'Ayuda', level: 1 })).toBeVisible();
    await stepBack(page);
    await expect(button(page, 'Pagar ahora')).toBeVisible();
    await context.route(/chunk-/, (route) => route.fulfill({ status: 404 }));
    await context.route(/\/$/, (route) => route.fulfill({ body: '<script src="main-NEW12345.js"></script>' }));
    await tap(page, 'Pagar ahora');
    // The modal takes the focus as it opens, and a key just after its spinner counts as meant for that.
    await expect(async () => {
      await button(page, 'Más tarde').focus();
      await expect(button(page, 'Más tarde')).toBeFocused({ timeout: 200 });
      await page.keyboard.press('Enter');
      await expect(button(page, 'Actualizar')).toHaveCount(0, { timeout: 500 });
    }).toPass();
    await expect(page.locator('ion-modal')).toBeVisible();
  },
);
