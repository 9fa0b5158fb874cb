import { type Page, expect } from '@playwright/test';
import type { Face } from './test';

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/**
 * Taps the last button of that name: pages and alerts on top come last. A click keeps to the button that it found
 * first, which a page that was just opening may have covered since: then it looks again. The wait for the button has its
 * own time, or a click that came late would be taken for none, and made twice.
 */
export const tap = (page: Page, name: string | RegExp) =>
  expect(async () => {
    await button(page, name).last().waitFor();
    await button(page, name).last().click({ timeout: 8000 });
  }).toPass();

/**
 * The browser's back button, without waiting for a navigation: the app may take the step back again. `page.goBack()` goes
 * two pages back where a busy browser hasn't counted the newest yet.
 */
export const stepBack = (page: Page) => page.evaluate(() => history.back());

/** The phone's own button, or the browser's. */
export const goBack = (page: Page, { onPhone }: Face) =>
  onPhone ? page.evaluate(() => window.phone!.back()) : stepBack(page);

export const home = (page: Page) => page.locator('page-home');
export const menu = (page: Page) => page.locator('ion-menu');

/** That of the page on top. */
export const menuButton = (page: Page) => page.getByRole('button', { name: 'Menú' }).locator('visible=true').last();

/** The dashboard's way to the usage, and so a sign that it is there: a desktop has it in its head. */
export const usageLink = (page: Page) =>
  home(page)
    .getByText(/^\s*(Ver mi|Mi) consumo\s*$/)
    .first();
