import { CmsPageId } from '../cms-page-id';

/** A block by the content type of a "Funcional" module, or by module type and content type. */
export type BlockName = string | readonly [moduleType: string, contentType?: string];

const dashboard: BlockName[] = [
  'dashboardLineSelector',
  ['ArrayModulos', 'consumptionsCounters'],
  'bannerDashboard',
  'noActiveServiceDashboard',
  'bonusDashboard',
  'invoiceAmountDashboard',
  'extraAmountDashboard',
  'privacyCampaign',
  ['Generico'],
];

/** The invoices page but for its chart, which comes with the page and not before. */
export const invoiceBlocks: readonly BlockName[] = [
  'selectBillAccount',
  'invoiceAmount',
  'invoiceAmountLinks',
  'invoiceLastBefore',
  'invoicesBillingCycle',
];

const byPage = new Map<string, readonly BlockName[]>([
  [CmsPageId.DASHBOARD, [...dashboard, 'myPlans', 'activationNotifications', 'modalLogoutPomel', ['MenuPie']]],
  [CmsPageId.DASHBOARDWEB, [...dashboard, 'myLinesByBilling', 'listContractedTamselTvProducts']],
  [CmsPageId.MY_CONSUMPTIONS, ['mobileLandlineConsumptions']],
  [CmsPageId.MY_INVOICES, [...invoiceBlocks, 'invoiceGraphicClick', 'invoicesGraphic']],
  [CmsPageId.MY_LINES, ['myMobileLines', 'myLandLines', 'myBroadBand', 'myTvServices']],
  [CmsPageId.NOTIFICATIONS, ['notificationList']],
]);

/**
 * What editors usually put on the pages that are opened most, so that its code needn't wait for the page. The page
 * alone says what is shown: a block that is missing here just comes later.
 */
export const usualBlocksOf = (pageId: string): readonly BlockName[] => byPage.get(pageId) ?? [];
