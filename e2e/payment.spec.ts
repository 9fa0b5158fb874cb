import { Page } from '@playwright/test';
import { enterCard, form } from './support/card-form';
import { setSwitch } from './support/sandbox';
import { home, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

async function openPayment(page: Page, screen = 'page-cms-content'): Promise<void> {
  await page.locator(screen).getByRole('button', { name: 'Pagar ahora' }).click();
}

test(
  'a card is refused, charged unregistered, and pays; no way out leaves history behind',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '33333333P');
    await tap(page, /^Facturas$/);

    for (const [card, message, warning] of [
      ['0002', 'No te hemos cobrado nada'],
      ['0119', 'No lo repitas'],
      ['1111', 'Pago hecho', 'No lo repitas'],
    ]) {
      if (warning) {
        // The notice is gone with the charge. The bill's own button stays.
        await expect(page.getByText('Pagar ahora')).toHaveCount(0);
        await tap(page, /^Pagar$/);
        await expect(page.locator('invoice-payment')).toContainText(warning);
        await tap(page, 'Pagar de todos modos');
      } else await openPayment(page);
      await enterCard(page, card);
      await form(page).getByRole('button', { name: 'Pagar' }).click();
      await expect(page.getByRole('alertdialog')).toContainText(message);
      await tap(page, 'Aceptar');
      await expect(page.locator('ion-modal')).toHaveCount(0);
    }

    await expect(page.getByText('Pagar ahora')).toHaveCount(0);
    await stepBack(page);
    await expect(home(page)).toBeVisible();
  },
);

test(
  'a payment whose session ends while it is registered is told of, and leaves the customer in the app',
  { tag: '@desktop' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page, '33333333P');
    await openPayment(page, 'page-home');
    await enterCard(page, '1111');
    await setSwitch(sandboxUrl, { path: 'recobro', method: 'POST', expire: 'microservice', times: 1 });
    await form(page).getByRole('button', { name: 'Pagar' }).click();
    await expect(page.getByRole('alertdialog', { name: 'Pago recibido' })).toContainText('No lo repitas');
    await tap(page, 'Aceptar');
    await signIn(page, '33333333P');
    await expect(home(page)).toBeVisible();

    // Once it can't be on its way any more, it is registered after all.
    await page.evaluate(() => {
      const now = Date.now.bind(Date);
      Date.now = () => now() + 6 * 60_000;
    });
    await tap(page, /^Facturas$/);
    await tap(page, /^Pagar$/);
    await expect(page.locator('invoice-payment')).toContainText('No tienes nada pendiente');
  },
);

test('who has no lines left finds and pays what they owe on another account', async ({ page }) => {
  await page.goto('/');
  await signIn(page, '14141415A');
  await expect(home(page)).toContainText('no tienes ninguna línea');
  await expect(home(page).getByRole('button', { name: 'Pagar ahora' })).toContainText('cuenta 70140005');
  await openPayment(page, 'page-home');
  await expect(page.locator('invoice-payment')).toContainText('cuenta 70140005');
  await enterCard(page, '1111');
  await form(page).getByRole('button', { name: 'Pagar' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Pago hecho');
  await tap(page, 'Aceptar');
  await expect(page.getByText('Pagar ahora')).toHaveCount(0);
});

const question = (page: Page) => page.getByRole('alertdialog', { name: '¿Salir del pago?' });

/** Leaves the payment in some way, thinks better of it, and finds the form as it was. */
async function almostLeave(page: Page, leave: () => Promise<unknown>): Promise<void> {
  await leave();
  await expect(question(page)).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveJSProperty('inert', true);
  await tap(page, 'Seguir aquí');
  await expect(question(page)).toHaveCount(0);
  await expect(form(page).getByText('Confirma el pago')).toBeVisible();
}

test(
  'whoever leaves a card form is asked first, and warned before they pay again',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '33333333P');
    await tap(page, /^Facturas$/);
    await openPayment(page);
    await enterCard(page, '1111');
    await almostLeave(page, () => tap(page, 'Cerrar'));
    // The first step goes back within the form.
    await stepBack(page);
    await expect(form(page).getByLabel('Número de la tarjeta')).toBeVisible();
    await stepBack(page);
    await expect(question(page)).toBeVisible();
    // A hurried second press leaves no second page.
    await stepBack(page);
    await tap(page, 'Salir');
    await expect(page.locator('ion-modal')).toHaveCount(0);

    const warning = page.getByText('Puede que ya hayas pagado');
    await openPayment(page);
    await expect(warning).toBeVisible();
    await tap(page, 'Pagar de todos modos');
    await enterCard(page, '1111');
    page.once('dialog', (dialog) => dialog.accept());
    await page.reload();
    await signIn(page, '33333333P');
    await openPayment(page);
    await expect(warning).toBeVisible();
    await tap(page, 'Cerrar');
    await expect(page.locator('ion-modal')).toHaveCount(0);
  },
);

test('back key and message ask before they leave a card form', { tag: '@phone' }, async ({ page }) => {
  const openMessage = () =>
    page.evaluate(() => window.phone!.push({ link: '?page=notifications&notificationId=1', tapped: true }));
  await page.goto('/');
  await signIn(page, '33333333P');
  await openPayment(page, 'page-home');
  await enterCard(page, '1111');
  const pressBack = () => page.evaluate(() => window.phone!.back());
  await almostLeave(page, pressBack);
  await pressBack();
  await expect(question(page)).toBeVisible();
  await pressBack();
  await expect(question(page)).toHaveCount(0);
  await almostLeave(page, openMessage);
  await openMessage();
  await tap(page, 'Salir');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Notificaciones', level: 1 })).toBeVisible();
});

test('a payment that ends with the session is told of', { tag: '@phone' }, async ({ page, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page, '33333333P');
  await setSwitch(sandboxUrl, { path: 'getUrlRecobro', expire: 'microservice', times: 1 });
  await tap(page, 'Pagar ahora');
  await expect(page.getByText('Lo que tenías a medias empieza de nuevo.')).toBeVisible();
});

test(
  "whoever comes back from their bank's app finds the card form as it was",
  { tag: '@phone' },
  async ({ page, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page, '33333333P');
    await openPayment(page, 'page-home');
    await enterCard(page, '1111');
    await setSwitch(sandboxUrl, { path: 'usageReport', expire: 'microservice', times: 1 });
    await page.evaluate(() => {
      const later = Date.now() + 10 * 60_000;
      Date.now = () => later;
      document.dispatchEvent(new Event('visibilitychange'));
    });
    // Long enough for whatever the app would read to end the session.
    await page.waitForTimeout(1000);
    await expect(form(page).getByText('Confirma el pago')).toBeVisible();
  },
);

test('what is typed into a chat beside the app stays there', { tag: '@desktop' }, async ({ page }) => {
  await page.goto('/');
  await signIn(page, '33333333P');
  await openPayment(page, 'page-home');
  await expect(form(page).getByRole('button', { name: 'Continuar' })).toBeVisible();
  // As it opens, the modal takes the focus.
  await page.waitForTimeout(1000);
  await page.evaluate(() =>
    document.body.insertAdjacentHTML(
      'beforeend',
      '<input id="chat" style="position: fixed; z-index: 99999; bottom: 0">',
    ),
  );
  await page.locator('#chat').click();
  await page.keyboard.type('una duda');
  await expect(page.locator('#chat')).toHaveValue('una duda');
  await expect(page.locator('ion-modal')).toBeVisible();
});
