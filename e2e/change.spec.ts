import { openPage } from './support/open-page';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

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

  await page.route('**/multipleServices*', async (route) => {
    if (route.request().method() === 'POST') await goBack();
    await route.continue();
  });
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await page.getByRole('button', { name: 'Aceptar' }).click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await expect(premium).toBeChecked();
  await expect(page).toHaveURL(address);

  await goBack();
  await expect(premium).toHaveCount(0);
});
