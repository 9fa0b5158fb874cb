import { Page } from '@playwright/test';
import { watchRequests } from '../scripts/support/rest';
import { openPage } from './support/open-page';
import { stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const CUSTOMER = '18100001J';

const tick = (page: Page, name: string) => page.getByRole('checkbox', { name }).check();
const goOn = (page: Page, step: string) => page.locator(step).getByRole('button', { name: 'Continuar' }).click();

test(
  'the brand’s TV is contracted from the dashboard, and is then one of the lines',
  { tag: '@phone' },
  async ({ page }) => {
    await page.goto('/');
    await signIn(page, CUSTOMER);
    await tap(page, 'Contrata Brivona TV');
    await tap(page, 'Brivona TV Cine');
    await page.getByRole('radio', { name: 'Sin anuncios' }).check();
    await goOn(page, 'select-tamsel-tv-basic-packs');
    await tick(page, 'Pack Peques');
    await goOn(page, 'select-tamsel-tv-extra-packs');

    await expect(page.locator('show-contract-summary-tv-services')).toContainText(/Tu cuota\s*13,00/);
    await tick(page, 'Acepto las');
    await tap(page, 'Contratar');
    await tap(page, 'Aceptar');
    await expect(page.getByText('Solo falta darle al play')).toBeVisible();
    await expect(page.locator('landing-brivona-tv')).toHaveCount(0);
    await tap(page, 'Volver');

    await tap(page, 'Ya tienes Brivona TV');
    await expect(page.locator('page-home')).toContainText('Cine sin anuncios');
  },
);

test('the group’s TV is ordered as the last choice left it', { tag: '@desktop' }, async ({ page, face }) => {
  const rest = watchRequests(page);
  await page.goto('/');
  await signIn(page, CUSTOMER);
  await openPage(page, face, 'myLine', '911810002');
  // The dashboard has a link of the same name.
  await page.getByRole('heading', { name: 'Mi fijo' }).waitFor();
  await tap(page, 'Contrata Tamsel TV');
  await tap(page, 'Elegir mis canales');
  await tick(page, 'Tamsel TV Deporte');
  await goOn(page, 'select-tamsel-tv-basic-packs');
  await tick(page, 'Pack Viajes');
  await goOn(page, 'select-tamsel-tv-extra-packs');
  await expect(page.locator('delivery-direction-tamsel-tv')).toContainText('DEL ALMENDRO');

  for (const step of ['delivery-direction-tamsel-tv', 'select-tamsel-tv-extra-packs']) {
    await stepBack(page);
    await expect(page.locator(step)).toHaveCount(0);
  }
  await page.getByRole('checkbox', { name: 'Tamsel TV Deporte' }).uncheck();
  await tick(page, 'Tamsel TV Total');
  await page.evaluate(() => history.forward());
  await rest();
  await expect(page.locator('select-tamsel-tv-extra-packs')).toHaveCount(0);
  await expect(page.getByRole('checkbox', { name: 'Tamsel TV Total' })).toBeChecked();
  await goOn(page, 'select-tamsel-tv-basic-packs');
  await goOn(page, 'select-tamsel-tv-extra-packs');
  await tap(page, 'Enviar a esta dirección');

  await expect(page.locator('show-contract-summary-tv-services')).toContainText(/Tu cuota\s*24,00/);
  await tick(page, 'Acepto las');
  await tap(page, 'Contratar');
  await tap(page, 'Aceptar');
  await tap(page, 'Ya tienes Tamsel TV');
  await expect(page.getByText('Tamsel TV Total').filter({ visible: true }).first()).toBeVisible();
});
