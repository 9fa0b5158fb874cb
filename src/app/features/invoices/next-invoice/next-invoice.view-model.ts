import dayjs from 'dayjs';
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
    const firstDay = cms.getCycleById(cycle);
    if (!firstDay) return;
    const month = dayjs(billingPeriod.startDateTime).add(1, 'month');
    const start = month.date(Math.min(firstDay, month.daysInMonth()));
    this.period = periodText(start, start.add(1, 'month').subtract(1, 'day'), cms.valueSeparatorCycle);
  }
}
