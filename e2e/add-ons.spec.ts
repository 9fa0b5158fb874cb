/*
 * Orders and cancels add-ons against the sandbox and checks both what the app offers afterwards
 * and what it has sent. The first test follows one add-on from the order to its end, the second a
 * line whose order got no clear answer.
 */
import { contractAddOn } from './support/add-on-order';
import { openPage } from './support/open-page';
import { readRequests, setSwitch } from './support/sandbox';
import { button, stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test('an add-on is contracted for two lines, listed, and cancelled', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await contractAddOn(page, face);
  // The `s` flag lets the dots run across line breaks, so both lines may stand in paragraphs of
  // their own, in this order.
  await expect(page.locator('ion-alert')).toContainText(/Ya tienes el servicio.*600 100 101.*600 100 102/s);
  await tap(page, 'Aceptar');
  await expect(button(page, 'Bonos de datos')).toBeVisible();
  await expect(button(page, 'Navegación segura')).toHaveCount(0);

  await stepBack(page);
  await tap(page, 'Navegación segura');
  // The anchors keep out a button whose name merely contains these words.
  await tap(page, /^Dar de baja$/);
  await tap(page, 'Sí, darlo de baja');
  await tap(page, 'Aceptar');
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await stepBack(page);
  await expect(button(page, 'Roaming en Europa')).toBeVisible();
  await expect(button(page, 'Navegación segura')).toHaveCount(0);
});

test(
  'an add-on that may still come is not ordered again unawares',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    // Starts from the list again on every call, as a customer would who comes back to try once
    // more.
    const order = async (line: string) => {
      await openPage(page, face, 'contractProducts', '600100101');
      await tap(page, 'Navegación segura');
      await page.getByRole('checkbox', { name: line }).check();
      await page.getByRole('checkbox', { name: 'He leído' }).check();
      await tap(page, 'Contratar');
    };
    await page.goto('/');
    await signIn(page);
    // Holds for a single order. A 504 leaves open whether the backend has carried it out, which is
    // why the notice asks the customer to look first.
    await setSwitch(sandboxUrl, { path: 'productOrder', method: 'POST', status: 504, times: 1 });
    await order('600 100 102');
    const notice = page.getByRole('alertdialog');
    await expect(notice).toContainText('comprueba si ya está hecho');
    await tap(page, 'Aceptar');
    // The same line again: this time the app asks before it sends anything, and the customer
    // leaves it at that.
    await order('600 100 102');
    await expect(notice).toContainText('Puede que ya esté hecho');
    await tap(page, 'Dejarlo');
    // Another line has nothing to do with it.
    await order('600 100 101');
    await expect(notice).toContainText('Ya tienes el servicio');
    const orders = (await readRequests(sandboxUrl)).filter((request) => /POST .*productOrder/.test(request));
    // Three orders were begun and two were sent: the one that met the 504 and the one for the
    // other line. The one given up must not show among the requests.
    expect(orders).toHaveLength(2);
  },
);
