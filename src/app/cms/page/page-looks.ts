/*
 * Sorts pages by their id: a set names those that are about one line, and `looksOf` turns an id
 * into the style classes that the page gets besides the usual. The lists mix members of
 * `CmsPageId` with plain strings, so an id is compared as text, exactly and with its case. A page
 * that is in no list has no extra look.
 */
import { CmsPageId } from '../cms-page-id';

/** Pages about one line: their bar shows whose line it is. */
export const pagesAboutTheLine: ReadonlySet<string> = new Set([
  CmsPageId.MY_LINE,
  CmsPageId.MY_CONSUMPTIONS,
  CmsPageId.LINE_SETTINGS,
  CmsPageId.CALL_FORWARDING,
  CmsPageId.DEVICE_INSTALLMENT,
  CmsPageId.MY_AGREEMENT_DETAIL,
  CmsPageId.MAIN_SIM,
  CmsPageId.CANCEL_CONTRACT,
  CmsPageId.DEVICES_TAMSEL_TV,
  CmsPageId.AGREEMENT_DETAIL,
  CmsPageId.EXTRA_AMOUNT,
  CmsPageId.CONTRACT_TAMSEL_TV_PRODUCT,
  CmsPageId.CHANGE_RATE,
  CmsPageId.CONTRACT_CHANGE_RATE,
  CmsPageId.LANDING_TV,
  CmsPageId.PACKAGE_BASIC_BTV,
  CmsPageId.PACKAGE_EXTRAS_BTV,
  CmsPageId.CONTRACT_SERVICE_BTV,
  CmsPageId.DEVICES_BV_TV,
  CmsPageId.FINALLY_CONTRACT_SERVICE_TV,
  CmsPageId.CONTRACTED_CHANEL_SERVICE_BTV,
  CmsPageId.THIRD_PARTIES_LANDING_TV,
  CmsPageId.CONTRACT_PRODUCT,
  CmsPageId.SESSION_MANAGEMENT_QTV,
  CmsPageId.SESSION_MANAGEMENT_BTV,
  CmsPageId.OPENGATEWAY_LIST_APPLICATIONS_BY_PURPOSE,
  'contractProductGroups',
  'fibreMigration',
  'multilineRateChange',
  'contractMultilineRateChange',
  'myRate',
  'simManagement',

  CmsPageId.SHARE_GIGAS_DASHBOARD,
  CmsPageId.SHARE_GIGAS_STEP_1,
  CmsPageId.SHARE_GIGAS_STEP_2,
  CmsPageId.SHARE_GIGAS_PERIODICAL_STEP_1,
  CmsPageId.SHARE_GIGAS_PERIODICAL_STEP_2,
  CmsPageId.HISTORICAL,
  'huchaDatos',

  'tvAddChannels',
  'tvPassword',
  'tvPins',
  CmsPageId.SELECT_TAMSEL_TV_BASIC_PACKS,
  CmsPageId.SELECT_TAMSEL_TV_EXTRA_PACKS,
  CmsPageId.DELIVERY_DIRECTION_TAMSEL_TV,
  CmsPageId.CONTRACT_TAMSEL_TV_SERVICE,

  // The other pages about a router have a row for its line.
  'myWifi',
  'routerDevice',
  'routerDeviceEdit',
  'routerDeviceSchedule',
  'routerNetwork',
  'routerNetworkChange',
  'routerNetworks',
  'routerPing',
  'routerReboot',
  'routerReset',
  'routerRobot',
  'routerWifiSchedule',
  'wifiDevice',
  'wifiDevicesBlocked',
  'wifiNetwork',
  'wifiNetworkChange',
  'wifiNetworks',
  'wifiSelfDiagnosis',
]);

/** Pages of the password recovery: a look of their own, without a title in the bar. */
const passwordPages: readonly string[] = [
  CmsPageId.REGISTER_PASS,
  CmsPageId.VERIFY_EMAIL,
  CmsPageId.VERIFY_MOBILE,
  CmsPageId.TOKEN_PASSWORD,
  CmsPageId.CREATE_NEW_PASSWORD,
];

/**
 * Pages that get `modal-custom` and nothing else. One that needs a second class can't be listed
 * here, since `looksOf` returns at the first match.
 */
const modalPages: readonly string[] = [
  CmsPageId.PLAN_DETAILS_2,
  CmsPageId.TAMSEL_TV_SUMMARY,
  CmsPageId.FEEDBACK_BACK_CANCEL,
  CmsPageId.FEEDBACK_BACK_CANCEL_QTV,
  CmsPageId.END_REQUEST_SERVICE,
  CmsPageId.MORE_INFO_MULTILINE_RATE_CHANGE,
];

/**
 * Typed as plain strings so that `includes` accepts whatever id a page comes with.
 */
const chatPages: readonly string[] = [CmsPageId.CHATBOT];

/** How a page looks besides the usual; the names are style classes of the page. */
type PageLook = 'modal-custom' | 'modal-content' | 'chat' | 'password';

/**
 * The checks run from top to bottom and the first that fits decides; looks from several lists are
 * not added up. The result is a new array at each call.
 */
export function looksOf(pageId: string): PageLook[] {
  if (modalPages.includes(pageId)) return ['modal-custom'];
  if (chatPages.includes(pageId)) return ['chat'];
  if (pageId === CmsPageId.THIRD_MORE_INFO) return ['modal-content'];
  // The one page with two looks, which is why it has a line of its own: in `modalPages` it would
  // get `modal-custom` and lose `modal-content`.
  if (pageId === CmsPageId.MORE_INFO_INVOICE_EXCESS) return ['modal-custom', 'modal-content'];
  // An unknown or empty id ends here with an empty list, so callers need no check for undefined.
  return passwordPages.includes(pageId) ? ['password'] : [];
}
