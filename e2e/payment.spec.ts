import { Page } from '@playwright/test';
import { setSwitch } from './support/sandbox';
import { home, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const form = (page: Page) => page.frameLocator('iframe[name=iframeRef]');

async function enterCard(page: Page, lastDigits: string, screen = 'page-cms-content'): Promise<void> {
  await page.locator(screen).getByRole('button', { name: 'Pagar ahora' }).click();
  await form(page).getByLabel('Número de la tarjeta').fill(`4000 0000 0000 ${lastDigits}`);
  await form(page).getByLabel('Caducidad').fill('12/40');
  await form(page).getByLabel('CVV').fill('123');
  await form(page).getByRole('button', { name: 'Continuar' }).click();
  await expect(form(page).getByText('Confirma el pago')).toBeVisible();
}

test(
  'a card is refused, charged unregistered, and pays; no way out leaves history behind',
  { tag: '@desktop' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, '33333333P');
    await tap(page, /^Facturas$/);

    await enterCard(page, '1111');
    await tap(page, 'Cerrar');
    await expect(page.locator('ion-modal')).toHaveCount(0);

    for (const [card, message] of [
      ['0002', 'No te hemos cobrado nada'],
      ['0119', 'No lo repitas'],
      ['1111', 'Pago hecho'],
    ]) {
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
    await enterCard(page, '1111', 'page-home');
    await setSwitch(sandboxUrl, { path: 'recobro', method: 'POST', expire: 'microservice', times: 1 });
    await form(page).getByRole('button', { name: 'Pagar' }).click();
    await expect(page.getByRole('alertdialog', { name: 'Pago recibido' })).toContainText('No lo repitas');
    await tap(page, 'Aceptar');
    await signIn(page, '33333333P');
    await expect(home(page)).toBeVisible();
  },
);
