import { openPage } from './support/open-page';
import { stepBack, tap } from './support/screens';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test(
  'the first review is guarded until it is saved, and the settings then show it',
  { tag: '@desktop' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page, '27000001W');
    await expect(page.getByRole('heading', { name: 'Ofertas a tu medida' })).toBeVisible();
    await page.getByRole('button', { name: 'Cerrar' }).last().press('Escape');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await openPage(page, face, 'myAccount');
    await tap(page, 'Privacidad');
    await tap(page, 'Mis permisos');

    await page.getByRole('radiogroup', { name: 'Ofertas a tu medida' }).getByLabel('Sí').check();
    await tap(page, 'Más información: Ofertas a tu medida');
    await expect(page.getByText('cuánto llamas y navegas')).toBeVisible();
    // Past the page with the choice, as from the browser's list: only the page on top closes.
    await page.evaluate(() => history.go(-2));
    await expect(page.locator('policy-more-info')).toHaveCount(0);
    await expect(page.locator('ion-alert')).toHaveCount(0);
    await stepBack(page);
    await tap(page, 'Seguir aquí');
    await tap(page, 'Guardar');
    await tap(page, 'Aceptar');
    await tap(page, 'Volver');

    await tap(page, 'Mis permisos');
    await expect(page.getByRole('switch', { name: 'Ofertas a tu medida' })).toBeChecked();
    const bySms = page.getByRole('switch', { name: 'Por SMS' });
    await bySms.uncheck();
    // As a message does, this opens the same page once more above it.
    await openPage(page, face, 'privacyPolicy');
    await tap(page, /^Salir$/);
    await expect(page.locator('privacy-policy')).toHaveCount(2);
    await expect(bySms).toHaveCount(1);
    await tap(page, 'Volver');
    await expect(page.locator('privacy-policy')).toHaveCount(1);
    await expect(bySms).not.toBeChecked();
    await tap(page, 'Volver');
    await tap(page, /^Salir$/);
    await expect(page.locator('privacy-policy')).toHaveCount(0);
    await expect(page).toHaveURL(/CmsPage\/privacy\//);
  },
);

test(
  'the applications of another line bear its number, and move only with the backend',
  { tag: '@phone' },
  async ({ page, face }) => {
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'privacy', '600100101');
    await tap(page, 'Otras aplicaciones');
    await tap(page, 'Elegir línea');
    await page.getByRole('radio', { name: '600 100 102' }).click();
    await tap(page, 'Aceptar');
    await tap(page, 'Prevención del fraude');

    const bank = page.getByRole('switch', { name: 'Banco Almenara' });
    await bank.click();
    await expect(page.locator('page-cms-content').last()).toContainText('600 100 102');
    await expect(page.locator('ion-alert')).toContainText('600 100 102');
    await tap(page, 'Cancelar');
    await expect(bank).not.toBeChecked();

    await tap(page, /^Activar todas/);
    await tap(page, 'Confirmar');
    await tap(page, 'Aceptar');
    await page.getByRole('switch', { name: 'Pagolisto' }).click();
    await tap(page, 'Confirmar');
    await expect(page.getByText('Has desactivado')).toBeVisible();
  },
);
