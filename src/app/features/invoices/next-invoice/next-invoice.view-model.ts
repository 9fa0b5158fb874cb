import dayjs from 'dayjs';
import { getCurrentBillingCyclePeriod } from '@app/customer/customer-view/billing-period';
import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { periodText } from '../bill-texts';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';

/** The bill that follows the newest one. */
export class NextInvoiceViewModel {
  readonly monthNextInvoice: string;
  /** Empty when the cycle's first day is unknown. */
  readonly period: string = '';
  readonly nextDateToPaid: string;

  constructor({ billDate, billingPeriod }: CustomerBillModel, cycle: string, cms: InvoiceAmountCmsModel) {
    this.monthNextInvoice = cms.nameMonthById(billingPeriod.endDateTime.getMonth() + 1);
    this.nextDateToPaid = cms.searchDomiciliationDate(cycle, dayjs(billDate).add(1, 'month').toDate());
    if (!cms.getCycleById(cycle)) return;
    // Not a month after the newest one's start: a customer's first bill may be for some days only.
    const start = dayjs(billingPeriod.endDateTime).add(1, 'day');
    this.period = periodText(start, getCurrentBillingCyclePeriod(cycle, start).endDate, cms.valueSeparatorCycle);
  }
}
