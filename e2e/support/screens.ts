import { type Page, expect } from '@playwright/test';

/**
 * Taps the last button of that name: pages and alerts on top come last. A click keeps to the button that it found
 * first, which a page that was just opening may have covered since: then it looks again.
 */
export const tap = (page: Page, name: string | RegExp) =>
  expect(() => page.getByRole('button', { name }).last().click({ timeout: 8000 })).toPass();

export const home = (page: Page) => page.locator('page-home');
export const menu = (page: Page) => page.locator('ion-menu');

/** That of the page on top. */
export const menuButton = (page: Page) => page.getByRole('button', { name: 'Menú' }).locator('visible=true').last();

/** The dashboard's way to the usage, and so a sign that it is there: a desktop has it in its head. */
export const usageLink = (page: Page) =>
  home(page)
    .getByText(/^\s*(Ver mi|Mi) consumo\s*$/)
    .first();
