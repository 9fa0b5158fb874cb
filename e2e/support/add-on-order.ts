import type { Page } from '@playwright/test';
import { openPage } from './open-page';
import { tap } from './screens';
import type { Face } from './test';

/** Contracts "Navegación segura" for both mobile lines, up to the notice that tells how it ended. */
export async function contractAddOn(page: Page, face: Face): Promise<void> {
  await openPage(page, face, 'myLine', '600100101');
  await tap(page, 'Añadir servicios');
  await tap(page, 'Navegación segura');
  await tap(page, 'Marcar todas');
  await page.getByRole('checkbox', { name: 'He leído' }).check();
  await tap(page, 'Contratar');
}
