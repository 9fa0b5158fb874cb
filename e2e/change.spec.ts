/*
 * Checks what happens when a change or an order is interrupted: by the back key, by an expired
 * session or by a gateway that times out. Each test signs in, opens the page of a line and sends a
 * POST that the route or a sandbox switch disturbs. The page must then tell the truth about the
 * outcome, and the last two tests count the POSTs in the sandbox's log to prove that nothing was
 * sent twice.
 */
import { openPage } from './support/open-page';
import { readRequests, setSwitch } from './support/sandbox';
import { tap } from './support/screens';
import { signIn } from './support/sign-in';
import { chooseCard } from './support/sim-order';
import { expect, test } from './support/test';

/**
 * Runs inside the page, so it can use nothing from this module. It listens before it calls
 * `history.back()` and settles on `popstate`, so `evaluate` returns once the browser has made the
 * step.
 */
const stepBack = () =>
  new Promise<void>((resolve) => {
    addEventListener('popstate', () => resolve(), { once: true });
    history.back();
  });

test('the back key leaves no page whose change is on its way, and works again after it', async ({ page, face }) => {
  const goBack = () => page.evaluate(face.onPhone ? () => window.phone!.back() : stepBack);
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'lineSettings', '600100101');
  const premium = page.getByRole('switch', { name: /803/ });
  await premium.click();
  const address = page.url();

  // The POST is held here until the back key has been pressed, which puts the press surely in the
  // middle of the change. Other methods pass straight on.
  await page.route('**/multipleServices*', async (route) => {
    if (route.request().method() === 'POST') await goBack();
    await route.continue();
  });
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(premium).toBeChecked();
  await expect(page).toHaveURL(address);

  // The same step that was refused during the change must now leave the page, or the customer
  // would be stuck on it.
  await goBack();
  await expect(premium).toHaveCount(0);
});

test('a change that meets an expired session is told of, and not sent again', async ({ page, face, sandboxUrl }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'lineSettings', '600100101');
  const premium = page.getByRole('switch', { name: /803/ });
  await premium.click();
  // With `times: 1` a silent repeat would succeed and the page would look fine, so the count of
  // requests below is what reveals one.
  await setSwitch(sandboxUrl, { path: 'multipleServices', method: 'POST', expire: 'microservice', times: 1 });
  await page.getByRole('button', { name: 'Confirmar' }).click();

  // A browser tells it on the sign-in page; a phone, which signs in again by itself, back on the same page.
  const notice = page.getByRole('alertdialog', { name: 'No hemos podido confirmarlo' });
  await expect(notice).toContainText('comprueba si ya está hecho');
  await notice.getByRole('button', { name: 'Aceptar' }).click();
  if (!face.onPhone) await signIn(page);
  await expect(premium).not.toBeChecked();
  // Anchored at `POST`, so that reading the same address with GET doesn't count.
  const sent = (await readRequests(sandboxUrl)).filter((request) => /^POST .*multipleServices/.test(request));
  expect(sent).toHaveLength(1);
});

test('an order that may have been made isn’t sent again unawares, nor after a step back', async ({
  page,
  face,
  sandboxUrl,
}) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'simManagement', '600100102');
  await tap(page, 'Pedir una SIM o eSIM');
  await chooseCard(page);
  // A 504 leaves it open whether the order was made, which is why the notice asks the customer to
  // check.
  await setSwitch(sandboxUrl, { path: 'productOrder', method: 'POST', status: 504, times: 1 });
  await tap(page, 'Confirmar');
  await expect(page.getByRole('alertdialog')).toContainText('comprueba si ya está hecho');
  await tap(page, 'Aceptar');
  await tap(page, 'Volver');
  // Another way of delivery makes this a different order, yet the warning must still come: it
  // can't depend on the data being the same.
  await page.getByRole('radio', { name: 'Mensajero' }).check();
  await tap(page, 'Continuar');
  await expect(page.locator('sm-confirm-data')).toContainText('Mensajero');
  await tap(page, 'Confirmar');
  const warning = page.getByRole('alertdialog').filter({ hasText: 'Puede que ya esté hecho' });
  await expect(warning).toBeVisible();
  await tap(page, 'Dejarlo');
  // Nor when the wizard begins anew.
  await openPage(page, face, 'simManagement', '600100102');
  await tap(page, 'Pedir una SIM o eSIM');
  await chooseCard(page);
  await tap(page, 'Confirmar');
  await expect(warning).toBeVisible();
  await tap(page, 'Dejarlo');
  // The one order is that of the 504. Both later taps on Confirmar end at the warning with
  // Dejarlo, and must send nothing.
  const orders = (await readRequests(sandboxUrl)).filter((request) => /POST .*productOrder/.test(request));
  expect(orders).toHaveLength(1);
});
