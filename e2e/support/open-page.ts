import type { Page } from '@playwright/test';
import type { Face } from './test';

/** A television shares its landline's number: a link tells them apart by a word, an address by a figure. */
const televisions = { tv: 3, bvtv: 5 };
export type Television = keyof typeof televisions;

/** Leads a signed-in customer to a page as a link from outside does; with a number, for that line. */
export async function openPage(
  page: Page,
  face: Face,
  pageId: string,
  phoneNumber = '',
  tv?: Television,
): Promise<void> {
  const link = `brivona://app?page=${pageId}&msisdn=${phoneNumber}${tv ? `&profile=${tv}` : ''}`;
  if (face.onPhone) await page.evaluate((link) => window.phone!.deepLink(link), link);
  else await page.goto(`/#/Home/dashboardWeb/CmsPage/${pageId}/${tv ? televisions[tv] : 0}/${phoneNumber}`);
}
