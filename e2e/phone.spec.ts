import type { Page } from '@playwright/test';
import { watchRequests } from '../scripts/support/rest';
import { openPage } from './support/open-page';
import { endTrouble, setSwitch } from './support/sandbox';
import { home, menu, menuButton } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const title = (page: Page, name: string) => page.getByRole('heading', { name, level: 1, exact: true });
const bell = (page: Page, unread: number) => page.getByRole('button', { name: `Notificaciones, ${unread} sin leer` });
const goBack = (page: Page) => page.evaluate(() => window.phone!.back());

/** Closes the app, and opens it again through the link. */
async function restart(page: Page, link = ''): Promise<void> {
  const started = page.waitForEvent('load');
  await page.evaluate((link) => window.phone!.restart(link), link);
  await started;
}

/** Whether the upper edge of the screen is white from side to side. */
async function hasWhiteTop(page: Page, height: number): Promise<boolean> {
  const picture = await page.screenshot({ clip: { x: 0, y: 0, width: page.viewportSize()!.width, height } });
  return page.evaluate(
    async (bytes) => {
      const image = await createImageBitmap(new Blob([new Uint8Array(bytes)]));
      const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
      context.drawImage(image, 0, 0);
      return context.getImageData(0, 0, image.width, image.height).data.every((value) => value === 255);
    },
    [...picture],
  );
}

test(
  'what the owner refuses at the start can be allowed in the settings',
  { tag: '@phone' },
  async ({ page, consoleErrors }) => {
    await page.addInitScript(() => {
      window.preparePhone = (phone) => {
        const opensSettings = () => ['contacts', 'notification'].forEach((name) => phone.permission(name, true));
        phone.owner = { ...phone.owner, allows: async () => false, opensSettings };
      };
    });
    const readPermissions = () => page.evaluate(() => window.phone!.memory.permissions);
    await page.goto('/');
    await expect.poll(readPermissions).toEqual({ contacts: false, notification: false });
    await signIn(page);
    await page.getByRole('button', { name: 'Activar avisos' }).click();
    await expect.poll(readPermissions).toEqual({ contacts: true, notification: true });
    await expect(page.getByText('Bruno')).toBeHidden();
    await page.reload();
    await expect(page.getByText('Bruno')).toBeVisible();
    expect(consoleErrors).toEqual([]);
  },
);

test('what a page asks at once stays when the dashboard has left', { tag: '@phone' }, async ({ page }) => {
  const rest = watchRequests(page);
  await page.goto('/');
  await signIn(page);
  // The dashboard would ask the same, and nobody is asked twice: it has to have found the permission given.
  await expect(home(page).locator('activation-notifications')).toBeAttached();
  await rest();
  await page.evaluate(() => {
    window.phone!.permission('notification', false);
    window.phone!.push({ link: '?page=tallerTelefono&notificationId=1', tapped: true });
  });
  await expect(home(page)).toBeHidden();
  await page.getByRole('button', { name: 'Activar avisos' }).click();
  await expect.poll(() => page.evaluate(() => window.phone!.argsOf('NativeSettings'))).toHaveLength(1);
});

test('a lost network is told until it is back, and the app goes on', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await expect(home(page)).toBeVisible();
  await page.evaluate(() => window.phone!.network('none'));
  const notice = page.getByText('No hay conexión a internet.');
  await expect(notice).toBeVisible();
  await page.evaluate(() => window.phone!.network('4g'));
  await expect(notice).toBeHidden();
  await page.getByRole('button', { name: 'Mi línea' }).first().click();
  await expect(title(page, 'Mi fijo')).toBeVisible();
});

test(
  'a start without a network says so, and signs the customer in when it is back',
  { tag: '@phone' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page);
    await expect(home(page)).toBeVisible();
    await page.evaluate(() => window.phone!.network('none'));
    await restart(page);
    await expect(page.getByText('No hay conexión a internet.')).toBeVisible();
    await page.evaluate(() => window.phone!.network('4g'));
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await expect(home(page)).toBeVisible();
  },
);

test(
  'an update restarts the app when the customer is back at the dashboard',
  { tag: '@phone' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'lineSettings', '600100101');
    await expect(title(page, 'Ajustes')).toBeVisible();
    await page.evaluate(() => {
      window.phone!.update();
      return new Promise((resolve) => setTimeout(resolve, 2500));
    });
    await expect(title(page, 'Ajustes')).toBeVisible();
    const started = page.waitForEvent('load');
    await goBack(page);
    await started;
    await expect(home(page)).toBeVisible();
  },
);

test(
  'a tapped message opens its page for its line, also when it starts the app',
  { tag: '@phone' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await page.getByRole('button', { name: 'Entrar' }).waitFor();
    await restart(page, '?page=extraAmount&msisdn=600100102&notificationId=2');
    await signIn(page);
    await expect(title(page, 'Gasto extra')).toBeVisible();
    await expect(page.locator('page-bar').getByText('Bruno')).toBeVisible();
    await goBack(page);
    await expect(bell(page, 2)).toBeVisible();

    const messages = Array.from({ length: 5 }, (_, id) => ({ idMessage: id, date: new Date(), state: 1 }));
    await setSwitch(sandboxUrl, { path: 'latestmessages', body: { messages } });
    await page.evaluate(() => window.phone!.push({ text: 'Has usado el 80 % de tus datos' }));
    await expect(bell(page, 5)).toBeVisible();
    await endTrouble(sandboxUrl);

    await menuButton(page).click();
    await expect(menu(page)).toBeVisible();
    const link = '?page=myLine&msisdn=600100101&notificationId=1';
    await page.evaluate((link) => window.phone!.push({ link, tapped: true }), link);
    await expect(title(page, 'Mi línea')).toBeVisible();
    await expect(menu(page)).toBeHidden();
    await expect(page.locator('page-bar').getByText('600 100 101')).toBeVisible();
    await goBack(page);
    await expect(bell(page, 1)).toBeVisible();
  },
);

test(
  'a message stays read, and a channel that was not saved goes back',
  { tag: '@phone' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await bell(page, 3).click();
    const message = page.locator('notification-list').getByRole('button', { name: 'Te esperan 20 GB extra' });
    await expect(message).toContainText('Sin leer');
    await message.click();
    await expect(title(page, 'Novedades')).toBeVisible();
    await goBack(page);
    await expect(message).not.toContainText('Sin leer');
    await restart(page);
    await bell(page, 2).click();
    await expect(message).not.toContainText('Sin leer');

    await page.getByRole('button', { name: 'Ajustes de notificaciones' }).click();
    const channel = page.getByRole('switch', { name: 'Tu factura' });
    await setSwitch(sandboxUrl, { path: '/configurations', method: 'POST', status: 500 });
    const failure = page.getByText('No hemos podido guardar el cambio');
    await channel.click();
    await expect(failure).toBeVisible();
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(failure).toBeHidden();
    await expect(channel).toBeChecked();

    await channel.click();
    await expect(failure).toBeVisible();
    await page.evaluate(() => window.phone!.push({ link: '?page=myLine&notificationId=1', tapped: true }));
    await expect(title(page, 'Mi fijo')).toBeVisible();
    await expect(failure).toBeHidden();
  },
);

test(
  'the menu invites to rate the app until the customer has answered',
  { tag: '@phone' },
  async ({ page, context }) => {
    await context.route('https://**', (store) => store.abort());
    await page.goto('/');
    await signIn(page);
    const item = menu(page).getByRole('button', { name: 'Valora la app' });
    await menuButton(page).click();
    await expect(item).toContainText('Nuevo');
    await item.click();
    await page.getByRole('button', { name: 'Me gusta', exact: true }).click();
    await page.getByRole('button', { name: 'Valorar', exact: true }).click();
    const readOpened = () => page.evaluate(() => window.phone!.argsOf('SystemBrowser', 'open'));
    await expect.poll(readOpened).toEqual([[expect.stringContaining('/store/apps/details'), '_system']]);
    await menuButton(page).click();
    await expect(item).not.toContainText('Nuevo');
  },
);

test('the phone’s dark clock stands on white, whatever lies beneath it', { tag: '@phone' }, async ({ page }) => {
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Entrar' })).toBeVisible();
  expect(await hasWhiteTop(page, 40)).toBe(false);
  // As the phone tells a page that reaches beneath its bars.
  await page.evaluate(() => document.documentElement.style.setProperty('--safe-area-inset-top', '40px'));
  await expect.poll(() => hasWhiteTop(page, 40)).toBe(true);
  await signIn(page);
  await menuButton(page).click();
  await expect(menu(page).getByRole('button', { name: 'Cerrar sesión' })).toBeVisible();
  await expect.poll(() => hasWhiteTop(page, 40)).toBe(true);
});
