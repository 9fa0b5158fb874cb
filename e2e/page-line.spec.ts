import type { Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { goBack, home, tap, usageLink } from './support/screens';
import { signIn } from './support/sign-in';
import { Face, expect, test } from './support/test';

/** A push message that the customer taps; a browser has only links. */
async function openMessage(page: Page, face: Face, pageId: string, phoneNumber: string): Promise<void> {
  const link = `?page=${pageId}&msisdn=${phoneNumber}&notificationId=1`;
  if (face.onPhone) await page.evaluate((link) => window.phone!.push({ link, tapped: true }), link);
  else await openPage(page, face, pageId, phoneNumber);
}

/** The phone's address book has a name for it. */
const secondMobile = /600 100 102|Bruno/;
const head = (page: Page) => page.locator('page-cms-content page-bar').last();

test('a message about another line leaves a half-filled page as it was', async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  await openPage(page, face, 'callForwarding', '600100102');
  const forwarding = page.locator('call-forwarding');
  await forwarding.getByRole('switch', { name: 'Si estoy hablando' }).check();
  await forwarding.getByRole('textbox').fill('611222333');
  await openMessage(page, face, 'myLine', '600100101');
  await tap(page, 'Salir');
  await expect(head(page)).toContainText('600 100 101');
  await goBack(page, face);
  await expect(head(page)).toContainText(secondMobile);
  await expect(forwarding.getByRole('textbox')).toHaveValue('611222333');
  // What it leads to is about its own line too.
  await openPage(page, face, 'mainSim');
  await tap(page, 'Salir');
  await expect(page.locator('main-sim')).toBeVisible();
  await expect(head(page)).toContainText(secondMobile);
});

test('an address entered over a modal opens for its own line', { tag: '@desktop' }, async ({ page, face }) => {
  await page.goto('/');
  await signIn(page);
  // The second time the page is there at once, before the modal has gone.
  await openPage(page, face, 'mainSim', '600100102');
  await expect(page.locator('main-sim')).toContainText('600 100 102');
  await openPage(page, face, 'lineSettings', '600100101');
  await tap(page, /^Más información/);
  await expect(page.locator('ion-modal page-cms-content')).toBeVisible();
  await openPage(page, face, 'mainSim', '600100102');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.locator('main-sim')).toHaveCount(2);
  await expect(page.locator('main-sim').last()).toContainText('600 100 102');
});

test(
  'after a message the phone blocks the card of the page, and Inicio is about the line of that page',
  { tag: '@phone' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page);
    for (const pageId of ['myLine', 'mainSim']) {
      await openPage(page, face, pageId, '600100102');
      await expect(head(page)).toContainText(secondMobile);
    }
    const works = page.locator('main-sim').getByRole('switch');
    await expect(works).toBeChecked();
    await openMessage(page, face, 'myLine', '600100101');
    await expect(head(page)).toContainText('600 100 101');
    await goBack(page, face);
    const sent = page.waitForRequest(
      (request) => request.method() === 'POST' && /multipleServices/.test(request.url()),
    );
    await works.uncheck();
    await tap(page, 'Bloquear');
    expect((await sent).postData()).toContain('600100102');
    await tap(page, 'Aceptar');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await goBack(page, face);
    await expect(works).toHaveCount(0);
    await goBack(page, face);
    await expect(home(page).locator('[aria-current]')).toContainText(secondMobile);
    await usageLink(page).click();
    await expect(head(page)).toContainText(secondMobile);
  },
);

test(
  'a page on which the customer chooses a line stays without one, and Inicio takes it',
  { tag: '@desktop' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page);
    await usageLink(page).click();
    await page.locator('page-cms-content').getByText('600 100 102').click();
    await expect(head(page)).toContainText('600 100 102');
    await goBack(page, face);
    await expect(page.getByText('Elige una línea para ver su consumo.')).toBeVisible();
    await expect(head(page)).not.toContainText('600 100 102');
    await goBack(page, face);
    await expect(home(page).locator('line-selector')).toContainText('600 100 102');
  },
);

test(
  'a reload changes neither the television nor the account that was chosen',
  { tag: '@desktop' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page, '18100001J');
    await openPage(page, face, 'myLine', '911810002');
    await page.getByRole('heading', { name: 'Mi fijo' }).waitFor();
    await tap(page, 'Contrata Tamsel TV');
    await expect(head(page)).toContainText('Tamsel TV');
    await expect(page).toHaveURL(/landingTv/);
    await page.reload();
    await signIn(page, '18100001J');
    await tap(page, 'Elegir mis canales');
    await expect(page.getByRole('checkbox', { name: 'Tamsel TV Total' })).toBeVisible();
    // What the landing gave is lost, so neither television takes its place.
    await page.reload();
    await signIn(page, '18100001J');
    await expect(page.locator('select-tamsel-tv-basic-packs')).toContainText('empieza de nuevo');
  },
);
