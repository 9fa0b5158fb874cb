/*
 * Breaks the backend in chosen places and checks that the app says so, stays usable and recovers.
 * What a sign-in cannot do without is broken piece by piece; everything else is broken at once, in
 * four manners, while the customer still gets in. The remaining tests look at single pages and at
 * one answer that looks like an expired session. Trouble is set before the app is opened, and
 * where recovery is tested it ends before the next try.
 */
import { endTrouble, setSwitch, takeRequests } from './support/sandbox';
import { menu, menuButton, usageLink } from './support/screens';
import { signIn, tryToSignIn } from './support/sign-in';
import { expect, test } from './support/test';

/** Failed requests are the trouble itself; anything else in the console is the app's own. */
const ownErrors = (errors: string[]) => errors.filter((error) => !error.startsWith('Failed to load resource'));

/** Nobody can be let in without them. */
const needed = [
  { what: 'the customer', path: 'customerView', trouble: { body: '{}' } },
  { what: 'the dashboard and its copy', path: '/dashboard(App|Web).json/', trouble: { body: 'null' } },
  { what: 'a dashboard with something on it', path: '/dashboard(App|Web).json/', trouble: { body: { Page: {} } } },
  { what: 'a session that lasts', path: 'perfilMasivo', trouble: { expire: 'microservice' } },
];

for (const { what, path, trouble } of needed) {
  test(
    `a sign-in without ${what} says so, and works once the trouble is over`,
    { tag: '@desktop' },
    async ({ page, sandboxUrl, consoleErrors }) => {
      await setSwitch(sandboxUrl, { path, ...trouble });
      await page.goto('/');
      // Expected to fail, so the notice is what is waited for and not the dashboard.
      await tryToSignIn(page);
      await expect(page.getByText('Inténtalo más tarde')).toBeVisible();
      await endTrouble(sandboxUrl);
      // Nothing is typed again: the form has to have kept the document and the password from the
      // failed attempt.
      await page.getByRole('button', { name: 'Entrar' }).click();
      await expect(usageLink(page)).toBeVisible();
      // Requests that failed on purpose are left out, so this speaks of errors the app itself has
      // logged.
      expect(ownErrors(consoleErrors)).toEqual([]);
    },
  );
}

/** All others of the sign-in and the dashboard, at once. */
const waitedFor = 'featureToggles|globalConfigurations|login.json|menuP|perfilMasivo';
/**
 * Kept apart from `waitedFor` because the silent trouble leaves these alone, to keep connections
 * free.
 */
const others = 'productSpecification|usageReport|detalleConsumo|notificaciones|acuerdos|customerBill';

const troubles = [
  { how: 'fails', trouble: { status: 500 } },
  { how: 'answers with a web page', trouble: { body: '<h1>Down</h1>' } },
  // Who has given no consent yet is asked for it.
  { how: 'answers nothing', trouble: { body: 'null' }, isAsked: true },
  // A browser has only six connections: silence on all of them would hold up the app's own files.
  { how: 'keeps silent', trouble: { path: `/${waitedFor}/`, hang: true } },
];

for (const { how, trouble, isAsked } of troubles) {
  test(`a customer gets in, and may leave, while everything else ${how}`, async ({
    page,
    sandboxUrl,
    consoleErrors,
  }) => {
    // The order counts: `trouble` is spread last, so the silent one puts its own shorter path in
    // place of the joined one, while the others keep both lists.
    await setSwitch(sandboxUrl, { path: `/${waitedFor}|${others}/`, ...trouble });
    await page.goto('/');
    await signIn(page);
    await expect(usageLink(page)).toBeVisible({ timeout: 10_000 });
    // Here the question about consent lies over the dashboard and has to be closed before the menu
    // can be used.
    if (isAsked) await page.getByRole('button', { name: 'Cerrar', exact: true }).click();
    await menuButton(page).click();
    await expect(menu(page).getByText('No hemos podido cargar el menú')).toBeVisible({ timeout: 15_000 });
    await menu(page).getByRole('button', { name: 'Cerrar sesión' }).click();
    // Either wording will do, as the question may differ with what could be loaded.
    await expect(page.getByText(/¿Seguro que deseas cerrar sesión\?|Si cierras la sesión/)).toBeVisible();
    expect(ownErrors(consoleErrors)).toEqual([]);
  });
}

const pages = [
  {
    pageId: 'myConsumptions',
    path: 'detalleConsumo',
    message: 'No hemos podido cargar tu consumo',
    data: 'consumidos',
  },
  { pageId: 'extraAmount', path: 'detalleConsumo', message: 'No hemos podido cargar tu gasto extra', data: 'Total' },
  { pageId: 'notifications', path: 'latestmessages', message: 'No hemos podido cargar tus avisos', data: 'Sin leer' },
];

for (const { pageId, path, message, data } of pages) {
  test(
    `the page ${pageId} says what is missing, and brings it at the next try`,
    { tag: '@phone' },
    async ({ page, sandboxUrl }) => {
      await setSwitch(sandboxUrl, { path, status: 500 });
      // Page and line come with the address, so the failing page is the one the sign-in leads to.
      await page.goto(`/?page=${pageId}&profile=mobile&msisdn=600100101`);
      await signIn(page);
      const shown = page.locator('page-cms-content');
      await expect(shown.getByText(message)).toBeVisible();
      await endTrouble(sandboxUrl);
      // The customer stays on the page: the retry has to bring the data and take the message away
      // without a reload.
      await shown.getByRole('button', { name: 'Reintentar' }).click();
      await expect(shown.getByText(data).first()).toBeVisible();
      await expect(shown.getByText(message)).toBeHidden();
    },
  );
}

test(
  'switches that answer as if the session had expired are let be',
  { tag: '@desktop' },
  async ({ page, sandboxUrl }) => {
    await setSwitch(sandboxUrl, { path: 'featureToggles', expire: 'microservice' });
    await page.goto('/');
    await signIn(page);
    await expect(usageLink(page)).toBeVisible();
    const asked = (await takeRequests(sandboxUrl)).filter((request) => request.includes('featureToggles'));
    // An upper bound and not an exact number: a few tries are fine, but the app must not go on
    // asking for a new session and the switches in turn.
    expect(asked.length).toBeLessThan(6);
  },
);
