import type { Page } from '@playwright/test';
import { readCode } from './sandbox';
import { tap } from './screens';

/** Types the one-time code that the sandbox sent, and goes on from the notice that it was right. */
export async function giveCode(page: Page, sandboxUrl: string): Promise<void> {
  const code = page.getByRole('textbox', { name: 'Verificación de código' });
  await code.waitFor();
  await code.fill(await readCode(sandboxUrl));
  await tap(page, 'Verificar');
  await page.getByText('Código de seguridad validado').waitFor();
  await tap(page, 'Aceptar');
}
