import { Page } from '@playwright/test';
import { bundleForPage } from '../../scripts/support/simulated-phone';

/** Puts the stand-in for Google Maps under the page, before it is opened. Without it a test sees the app without maps. */
export async function useMaps(page: Page): Promise<void> {
  await page.addInitScript(await bundleForPage('src/phone-simulator/maps/start.ts'));
}
