import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { navParam } from '@app/shell/navigation/nav-param';

/** The data bonus that makes up for a fault of the network. */
export const BONO10GB_ID = 'C_3011';
export const BONO10GB_NAME = 'TP_BONO_INCOM_10GB';

/** The mobile lines to which it is offered. */
export const nonUnlimitedLinesParam = navParam<readonly CvProductModel[]>('nonUnlimitedLines');

export const formatNumber = (phoneNumber: string): string => escapeHtml(formatPhoneNumber(phoneNumber));

/** Lines for the message of an alert, one below the other. */
export const getHtmlNumbers = (label: string, phoneNumbers: readonly string[]): string =>
  phoneNumbers.map((phoneNumber) => `${label} <b>${formatNumber(phoneNumber)}</b>`).join('<br>');
