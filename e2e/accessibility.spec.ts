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
  const { violations } = await new AxeBuilder({ page }).analyze();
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
