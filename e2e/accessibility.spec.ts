/*
 * Takes the app through its screens and runs an accessibility check on them as they stand after
 * real steps, with menus open, forms turned down, blocks failed and alerts up. The earlier tests
 * work mostly by clicks and call `check` at their stops, by way of `checkPage` where the screen
 * should also have one main heading. The last two follow the focus instead: `tabTo` walks to a
 * control and has every stop judged by `expectFocusToShow`, while `expectFocusToStayIn` goes round
 * an open menu or modal. Steps within a test build on each other, so their order matters.
 */
import type { Locator, Page } from '@playwright/test';
import { NOTIFICATIONS_API } from '../src/app/shell/http/resource-paths';
import { check } from './support/accessibility';
import { openPage } from './support/open-page';
import { readCode, setSwitch } from './support/sandbox';
import { home, menu, menuButton } from './support/screens';
import { signIn, tryToSignIn } from './support/sign-in';
import { expect, test } from './support/test';

// Holds for all tests below. A screen in mid-transition has passing colours and places, and a
// check would measure those instead of the final ones.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** Where a page is more than a menu or an alert: it has one heading that says what it is. */
async function checkPage(page: Page, name: string): Promise<void> {
  // The count is retried until it fits, so this also holds the check back until the heading has
  // come and that of a leaving page has gone. The name serves as message, to tell which screen
  // failed.
  await expect(page.getByRole('heading', { level: 1 }), name).toHaveCount(1);
  await check(page, name);
}

/**
 * Returns once a heading of the dashboard is in sight, so callers can go on to the menu at once.
 * Without a document, `signIn` is left to settle who signs in.
 */
async function enter(page: Page, document?: string): Promise<void> {
  await page.goto('/');
  await signIn(page, document);
  await expect(home(page).getByRole('heading').first()).toBeVisible();
}

// One test per document, so trouble with one customer doesn't hide the result of the next.
for (const document of ['12345678Z', '01234567L', '11111111H', '22222222J']) {
  test(`nobody is kept from the dashboard of ${document}`, async ({ page }) => {
    // Triples the time limit, as a single run passes several screens with a check on each.
    test.slow();
    const item = (name: string) => menu(page).getByRole('button', { name });
    await enter(page, document);
    await checkPage(page, 'dashboard');
    await menuButton(page).click();
    // Playwright calls an element visible even when it lies outside the window. Asking for the
    // viewport waits until the menu has really come in.
    await expect(item('Cerrar sesión')).toBeInViewport();
    await check(page, 'menu');
    // `isVisible` answers at once and doesn't wait. That is enough here because the menu has been
    // seen open just before; a customer without the entry skips the block.
    if (await item('Cambiar de línea').isVisible()) {
      await item('Cambiar de línea').click();
      await check(page, 'lines');
      await item('Cambiar de línea').click();
    }
    if (await item('Valora la app').isVisible()) {
      await item('Valora la app').click();
      await expect(page.locator('ion-modal').getByRole('heading', { level: 1 })).toBeVisible();
      await checkPage(page, 'rating');
      await page.keyboard.press('Escape');
      await expect(page.locator('ion-modal')).toHaveCount(0);
      // Signing out is an entry of the menu, so the menu has to be open again after the rating,
      // just as it is when this block is skipped.
      await menuButton(page).click();
    }
    await item('Cerrar sesión').click();
    await expect(page.locator('ion-modal, ion-alert, page-cms-content').getByRole('button').last()).toBeVisible();
    await check(page, 'sign-out');
  });
}

test('nobody is kept from signing in, or from a new password', { tag: '@phone' }, async ({ page, sandboxUrl }) => {
  test.slow();
  await page.goto('/');
  // Sent with nothing filled in, to bring up the alert: the sign-in screen is checked together
  // with its complaint.
  await page.getByRole('button', { name: 'Entrar' }).click();
  await expect(page.getByRole('alert')).toBeVisible();
  await checkPage(page, 'sign-in');
  await menuButton(page).click();
  await expect(menu(page).getByRole('button').first()).toBeInViewport();
  await check(page, 'menu');
  await page.keyboard.press('Escape');

  await page.getByLabel('NIF - NIE - CIF').fill('12345678Z');
  await page.getByRole('button', { name: 'He olvidado mi contraseña' }).click();
  // Taking the last match keeps the click unambiguous if a step left behind still has a button of
  // the same name earlier in the document.
  const goOn = () => page.getByRole('button', { name: 'Continuar' }).last().click();
  const screen = (name: string) => expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();
  await screen('Nueva contraseña');
  await checkPage(page, 'document');
  await goOn();
  await screen('¿A qué móvil te lo enviamos?');
  await checkPage(page, 'phone');
  await page.getByRole('radio').last().check();
  await page.getByRole('button', { name: 'Recibir y escribir el código' }).click();
  await screen('Escribe tu código');
  // Goes on without a code first, so that the check sees the screen as it is after an empty field
  // was sent.
  await goOn();
  await checkPage(page, 'code');
  // Can be read only now, after the step before has asked for a code to be sent.
  await page.getByLabel('Código de 8 cifras').fill(await readCode(sandboxUrl));
  await goOn();
  await screen('Crea tu contraseña');
  await checkPage(page, 'new password');
});

test(
  'nobody is kept from what pages unfold, or from a failure',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    test.slow();
    // The address names a page and a line before anyone has signed in. The tabs below are found
    // only if the sign-in leads on to that page.
    await page.goto('/#/Home/dashboardApp/CmsPage/myConsumptions/1/600200202');
    await signIn(page, '01234567L');
    for (const name of ['Datos', 'Mensajes', 'Llamadas']) {
      await page.getByRole('tab', { name }).click();
      await check(page, name);
    }
    await page.getByRole('button', { name: 'Filtrar' }).click();
    await expect(page.getByRole('dialog')).toBeVisible();
    await check(page, 'filter');
    await page.keyboard.press('Escape');

    await openPage(page, face, 'extraAmount');
    // What a closed `details` element holds is not rendered, and the check would pass it over.
    await page.locator('summary').first().click();
    await check(page, 'extra cost');

    // Set only now, so that the block fails when its page is opened next and offers to try again.
    await setSwitch(sandboxUrl, { path: NOTIFICATIONS_API, status: 500 });
    await openPage(page, face, 'notifications_config');
    await expect(page.getByRole('button', { name: 'Reintentar' })).toBeVisible();
    await check(page, 'failed block');
    await openPage(page, face, 'noSuchPage');
    await expect(page.getByText('No hemos podido abrir la página.')).toBeVisible();
    await check(page, 'missing page');
  },
);

test('nobody is kept from what alerts say', { tag: '@phone' }, async ({ page, face, sandboxUrl }) => {
  test.slow();
  const alert = page.locator('ion-alert');
  // One locator serves all alerts, so each has to be closed and gone before the next step brings
  // another. The last button is taken to close it.
  const checkAlert = async (text: string) => {
    await expect(alert).toContainText(text);
    await check(page, text);
    await alert.getByRole('button').last().click();
    await expect(alert).toBeHidden();
  };
  await page.goto('/');
  await page.getByRole('button', { name: 'Más sobre Política de privacidad' }).click();
  await checkAlert('Política de privacidad');
  // Both attempts are meant to be turned away, each with an alert of its own. `enter` then begins
  // again from the start page.
  await tryToSignIn(page, '55555555K');
  await checkAlert('Tu acceso está bloqueado');
  await tryToSignIn(page, '44444444A', '12345678');
  await checkAlert('contraseña');
  await enter(page);
  await openPage(page, face, 'notifications_config');
  await page.getByRole('switch').first().click();
  await checkAlert('Avisos desactivados');
  // The first click met a working backend and ended in the notice that the messages are off. From
  // here on the path answers 500, so the second click on the same switch shows a change that could
  // not be saved.
  await setSwitch(sandboxUrl, { path: NOTIFICATIONS_API, status: 500 });
  await page.getByRole('switch').first().click();
  await checkAlert('No hemos podido guardar el cambio');
});

/** What has the focus: it has to be in sight, and to look like it. */
async function expectFocusToShow(page: Page): Promise<void> {
  const focus = page.locator(':focus');
  // After the last control the browser's own bar has its turn.
  if (!(await focus.count())) return;
  await expect(focus).toBeInViewport();
  const isMarked = await focus.evaluate((control) => {
    // A text field is marked by its frame, a choice by its row, a heading with its subtitle, a button sometimes by its icon.
    const parts = [
      control,
      ...control.children,
      control.closest('.frame, app-choice-row, .titles'),
      control.closest('label'),
    ];
    // One marked part is enough. `closest` gives null where there is no such ancestor, hence the
    // test of `part` before its style is read.
    return parts.some((part) => part && getComputedStyle(part).outlineStyle !== 'none');
  });
  expect(isMarked, await focus.evaluate((control) => control.outerHTML)).toBe(true);
}

/**
 * Presses Tab up to 40 times from wherever the focus is, and fails if a stop on the way is out of
 * sight or unmarked. It presses before it compares, so a control that already has the focus is
 * found only after a full round. `control` has to match a single element.
 */
async function tabTo(page: Page, control: Locator): Promise<void> {
  await control.waitFor();
  for (let steps = 0; steps < 40; steps++) {
    await page.keyboard.press('Tab');
    await expectFocusToShow(page);
    if (await control.evaluate((element) => element === document.activeElement)) return;
  }
  throw new Error(`The keyboard doesn't reach ${control}`);
}

/** Goes once round what is open, which keeps the focus. */
async function expectFocusToStayIn(page: Page, opened: Locator): Promise<void> {
  // Two presses more than there are buttons: with 3 buttons Tab is pressed 5 times, so the focus
  // has to go past the last one and come in again. The locator looks inside `opened` alone, so a
  // focus that has left it fails the test.
  const count = await opened.getByRole('button').count();
  for (let steps = 0; steps < count + 2; steps++) {
    await page.keyboard.press('Tab');
    await expect(opened.locator(':focus')).toBeInViewport();
  }
}

test('the keyboard alone leads from the sign-in to each call, and back', { tag: '@desktop' }, async ({ page }) => {
  test.slow();
  const heading = (name: string) => page.getByRole('heading', { name, level: 1, exact: true });
  const press = (key: string) => page.keyboard.press(key);
  const back = page.getByRole('button', { name: 'Volver' });
  // A link to a line's page makes it the active line, on a desktop too.
  await page.goto('/#/Home/dashboardApp/CmsPage/myLine/1/600200202');
  await tabTo(page, page.getByLabel('NIF - NIE - CIF'));
  await page.keyboard.type('01234567L');
  await tabTo(page, page.getByLabel('Contraseña', { exact: true }));
  await page.keyboard.type('Brivona2025');
  await press('Enter');
  // The sign-in page has to be out of the document before the new page is asked about its focus.
  await page.locator('page-login').waitFor({ state: 'detached' });
  await expect(heading('Mi línea')).toBeFocused();
  await tabTo(page, back);
  await press('Enter');

  const link = home(page).getByRole('button', { name: 'Ver mi consumo' });
  await tabTo(page, link);
  await press('Enter');
  await expect(heading('Mi consumo')).toBeFocused();
  // Tab goes to the selected tab, and the arrow keys move from there, taking selection and focus
  // along together.
  await tabTo(page, page.getByRole('tab', { selected: true }));
  const firstTab = await page.locator(':focus').innerText();
  await press('ArrowRight');
  await expect(page.getByRole('tab', { selected: true })).toBeFocused();
  await expect(page.getByRole('tab', { selected: true })).not.toHaveText(firstTab);
  // Doesn't rely on how many tabs lie between. If the name never came up, the time limit of the
  // test would end the loop.
  while ((await page.locator(':focus').innerText()) !== 'Llamadas') await press('ArrowRight');
  await expect(page.getByRole('listitem').first()).toBeVisible();

  const filter = page.getByRole('button', { name: 'Filtrar' });
  await tabTo(page, filter);
  await press('Enter');
  const panel = page.getByRole('dialog', { name: 'Filtrar llamadas' });
  await tabTo(page, panel.getByRole('radio', { name: 'Fecha' }));
  await press('ArrowDown');
  await expect(panel.getByRole('radio', { name: 'Duración' })).toBeChecked();
  await press('Escape');
  // Closing the panel gives the focus back to the button that opened it, so the next `tabTo`
  // starts from there.
  await expect(filter).toBeFocused();

  await tabTo(page, back);
  await press('Enter');
  await expect(link).toBeFocused();
});

test(
  'the menu and a modal keep the focus until they close, and give it back',
  { tag: '@desktop' },
  async ({ page }) => {
    test.slow();
    await enter(page);
    await tabTo(page, menuButton(page));
    await page.keyboard.press('Enter');
    await expect(menu(page).getByRole('button').first()).toBeFocused();
    await expectFocusToStayIn(page, menu(page));
    await page.keyboard.press('Escape');
    await expect(menuButton(page)).toBeFocused();

    // No `tabTo` is needed: the focus has just come back to the menu button, so Enter opens the
    // menu again.
    await page.keyboard.press('Enter');
    await expect(menu(page).getByRole('button').first()).toBeFocused();
    await tabTo(page, menu(page).getByRole('button', { name: 'Acerca de' }));
    await page.keyboard.press('Enter');
    await expect(page.getByRole('heading', { name: 'Acerca de', level: 1 })).toBeFocused();
    await tabTo(page, page.getByRole('button', { name: 'Taller' }));
    await page.keyboard.press('Enter');
    await expect(page.getByRole('heading', { name: 'Taller', level: 1 })).toBeFocused();
    const last = page.locator('page-cms-content').last().getByRole('button').last();
    // The last button has to start out of sight, or the End key would prove nothing about
    // scrolling by keyboard.
    await expect(last).not.toBeInViewport();
    await page.keyboard.press('End');
    await expect(last).toBeInViewport();
    const link = page.getByRole('button', { name: 'Página modal' });
    await tabTo(page, link);
    // Or Tab would never come back to what scrolls on a page without controls.
    await expect(page.locator('page-cms-content').last().locator('.inner-scroll')).not.toHaveAttribute('tabindex');
    await page.keyboard.press('Enter');
    const modal = page.locator('ion-modal');
    await expect(page.getByRole('dialog', { name: 'Página modal' })).toBeVisible();
    await expect(modal.locator(':focus')).toBeVisible();
    await expectFocusToStayIn(page, modal);
    await page.keyboard.press('Escape');
    await expect(modal).toHaveCount(0);
    await expect(link).toBeFocused();
    await tabTo(page, page.getByRole('button', { name: 'Volver' }));
    await page.keyboard.press('Enter');
    await expect(page.getByRole('button', { name: 'Taller' })).toBeFocused();
    await tabTo(page, page.getByRole('button', { name: 'Volver' }));
    await page.keyboard.press('Enter');
    // The entry that led here was in the menu, which is closed by now, so the focus goes to the
    // button that opens it.
    await expect(menuButton(page)).toBeFocused();
  },
);
