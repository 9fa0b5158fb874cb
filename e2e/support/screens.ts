import type { Page } from '@playwright/test';

export const home = (page: Page) => page.locator('page-home');
export const menu = (page: Page) => page.locator('ion-menu');

/** That of the page on top. */
export const menuButton = (page: Page) => page.getByRole('button', { name: 'Menú' }).locator('visible=true').last();
