import { home } from './support/screens';
import { signIn } from './support/sign-in';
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
    await context.setOffline(true);
    await page.reload();
    await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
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
