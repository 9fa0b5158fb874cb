import type { Page } from '@playwright/test';
import { tap } from './screens';

/** From the reason for a new SIM up to the order's last step, which sums it up. */
export async function chooseCard(page: Page, delivery = 'Oficina de correos'): Promise<void> {
  await page.getByRole('radio', { name: 'Robo o pérdida' }).check();
  await tap(page, 'Continuar');
  await tap(page, 'Entendido');
  await page.getByRole('radio', { name: 'Tarjeta SIM' }).check();
  await tap(page, 'Continuar');
  await tap(page, 'Quiero la tarjeta');
  await page.getByRole('radio', { name: delivery }).check();
  await tap(page, 'Continuar');
}
