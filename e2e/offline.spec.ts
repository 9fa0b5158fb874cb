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
