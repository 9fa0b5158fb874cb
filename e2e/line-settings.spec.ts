import { Page } from '@playwright/test';
import { openPage } from './support/open-page';
import { readCode } from './support/sandbox';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const tap = (page: Page, name: string) => page.getByRole('button', { name }).last().click();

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
    const code = page.getByRole('textbox', { name: 'Verificación de código' });
    await code.waitFor();
    await code.fill(await readCode(sandboxUrl));
    await tap(page, 'Verificar');
    await page.getByText('Código de seguridad validado').waitFor();
    await tap(page, 'Cerrar');
    await expect(page.getByText('Tus desvíos ya funcionan')).toBeVisible();
    await tap(page, 'Aceptar');
    await expect(voicemail).not.toBeChecked();
  },
);
