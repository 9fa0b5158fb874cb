import { openPage } from './support/open-page';
import { setSwitch } from './support/sandbox';
import { tap } from './support/screens';
import { giveCode } from './support/second-factor';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test(
  'a switch moves only with the backend, and a forwarding takes over from the voicemail',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'lineSettings', '600100101');

    await expect(page.locator('page-cms-content').getByText('600 100 101')).toBeVisible();
    const premium = page.getByRole('switch', { name: /803/ });
    await premium.click();
    await tap(page, 'Cancelar');
    await expect(page.locator('ion-alert')).toHaveCount(0);
    await expect(premium).not.toBeChecked();
    await premium.click();
    await tap(page, 'Confirmar');
    await tap(page, 'Aceptar');
    await expect(premium).toBeChecked();

    await tap(page, 'Buzón de voz y desvíos');
    const voicemail = page.locator('voice-mail').getByRole('switch', { name: 'Si no contesto' });
    await expect(voicemail).toBeChecked();
    const forwarding = page.locator('call-forwarding');
    for (const name of ['Si estoy hablando', 'Si no contesto']) {
      await forwarding.getByRole('switch', { name }).check();
      await forwarding.getByRole('listitem').filter({ hasText: name }).getByRole('textbox').fill('910100100');
    }
    await tap(page, 'Guardar desvíos');
    await tap(page, 'Verificar');
    await giveCode(page, sandboxUrl);
    await expect(page.getByText('Tus desvíos ya funcionan')).toBeVisible();
    await tap(page, 'Aceptar');
    await expect(voicemail).not.toBeChecked();
  },
);

test(
  'an unsaved forwarding keeps nobody from a message that finds the session expired',
  { tag: '@phone' },
  async ({ page, face, sandboxUrl }) => {
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'callForwarding', '600100101');
    await page.locator('call-forwarding').getByRole('switch', { name: 'Si no contesto' }).check();
    // No sign-in is faster than a question closes.
    await setSwitch(sandboxUrl, { path: 'customerView', delay: 1500 });
    await setSwitch(sandboxUrl, { path: '/./', expire: 'microservice', times: 1 });
    await page.evaluate(() => window.phone!.push({ link: '?page=myInvoices&notificationId=1', tapped: true }));
    await expect(page.getByRole('heading', { name: 'Facturas' })).toBeVisible();
  },
);
