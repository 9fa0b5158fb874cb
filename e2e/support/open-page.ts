import type { Page } from '@playwright/test';
import type { Face } from './test';

/** Leads a signed-in customer to a page as a link from outside does; with a number, for that line. */
export async function openPage(page: Page, face: Face, pageId: string, phoneNumber = ''): Promise<void> {
  const link = `brivona://app?page=${pageId}&msisdn=${phoneNumber}`;
  if (face.onPhone) await page.evaluate((link) => window.phone!.deepLink(link), link);
  else await page.goto(`/#/Home/dashboardWeb/CmsPage/${pageId}/0/${phoneNumber}`);
}
