import dayjs from 'dayjs';
import { escapeHtml } from '@app/shell/format/texts';
import { readDayFirstDate } from '@app/shell/json/read-date';
import { ProductOrderItemModel } from '../orders/product-order/product-order-item.model';
import { ProductOrderModel } from '../orders/product-order/product-order.model';
import { InsuranceOfferCmsModel } from './insurance-offer.cms-model';

function getDaysMobileInsurance([first]: readonly ProductOrderItemModel[], name: string): string {
  return (first?.id && first.product.getProductCharacteristicByName(name)?.value) || '';
}

function getHtmlBodyForMobileInsurance(days: string, prefix: string, suffix: string): string {
  return days === '1' ? `Te queda <b>1 día</b> ${suffix}` : `${prefix} <b>${escapeHtml(days)} días</b> ${suffix}`;
}

const getHtmlBodyForMobileInsuranceII = (value: string, prefix: string, suffix: string): string =>
  `${prefix}<b>${value}</b>${suffix}`;

/** Negative once the campaign is over; no number where it has no end. */
export function daysToCampaignEnd({ insuranceEndDate }: InsuranceOfferCmsModel): number {
  const end = readDayFirstDate(insuranceEndDate);
  return end ? dayjs(end).diff(dayjs().startOf('day'), 'day') : NaN;
}

/** The HTML that says for how long the order's device may still be insured; "" when it no longer may. */
export function offerTextOf(order: ProductOrderModel, cms: InsuranceOfferCmsModel): string {
  const days = getDaysMobileInsurance(order.orderItem, cms.remainingDaysFromMicro);
  const count = parseInt(days, 10);
  if (!days || count <= 0) return '';
  if (count > parseInt(cms.limitDay, 10)) {
    return getHtmlBodyForMobileInsuranceII(cms.literalLimite, cms.mobileInsuranceHtml3, cms.mobileInsuranceHtml4);
  }
  const toEnd = daysToCampaignEnd(cms);
  if (toEnd < 0) return '';
  const shown = Math.min(toEnd, Number(days)) || days;
  return getHtmlBodyForMobileInsurance(String(shown), cms.mobileInsuranceHtml1, cms.mobileInsuranceHtml2);
}
