/*
 * Runs one long visit on a simulated iPhone, from the sign-in past a bill and its payment to a
 * linked page, with the fixtures of `./support/apart`.
 */
import { test } from './support/apart';
import { enterCard, form } from './support/card-form';
import { openPage } from './support/open-page';
import { home, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect } from './support/test';

test(
  'an iPhone whose backend is elsewhere signs in, shows a bill, pays and follows a link',
  { tag: '@phone' },
  async ({ page, face, appUrl }) => {
    // Has to come before `goto`: an init script runs ahead of the page's own, so the simulated
    // phone finds its settings when it starts.
    await page.addInitScript(() => {
      window.preparePhone = (phone) => {
        phone.platform('ios', '17.4');
        phone.permission('notification', true);
      };
    });
    await page.goto(appUrl);
    await signIn(page, '33333333P');
    await expect(home(page)).toBeVisible();
    await tap(page, /^Facturas$/);
    await tap(page, /^PDF$/);
    const opened = () => page.evaluate(() => window.phone!.argsOf('FileViewer'));
    // Asked repeatedly, as the file is opened some time after the tap. Just one call is expected,
    // with a path that ends in .pdf.
    await expect.poll(opened).toEqual([[{ path: expect.stringMatching(/\.pdf$/) }]]);

    await tap(page, 'Pagar ahora');
    await enterCard(page, '1111');
    await form(page).getByRole('button', { name: 'Pagar' }).click();
    await expect(page.getByRole('alertdialog')).toContainText('Pago hecho');
    await tap(page, 'Aceptar');

    await openPage(page, face, 'help');
    await expect(page.getByRole('heading', { name: 'Ayuda', level: 1 })).toBeVisible();
  },
);
