import { readAmount } from '@app/shell/format/amount.pipe';
import { formatDate } from '@app/shell/format/dates';
import { CustomerBillsComparisonModel } from '../comparison/customer-bills-comparison.model';
import { NbaModel } from '../next-best-actions/nba.model';
import { InvoiceExcessDetailCmsModel } from './invoice-excess-detail.cms-model';

/** One of the two bills. */
export interface ComparedBill {
  readonly id: string;
  readonly monthNumber: string;
  readonly month: string;
  readonly year: string;
  readonly fee: string;
}

export class InvoiceExcessDetailViewModel {
  readonly previous: ComparedBill;
  readonly last: ComparedBill;
  /** None when the bills are equal, or the difference is no number. */
  readonly direction?: { text: string; image: string };

  constructor(
    readonly comparison: CustomerBillsComparisonModel,
    record: NbaModel,
    cms: InvoiceExcessDetailCmsModel,
  ) {
    const { firstMonthNumber, secondMonthNumber, previousMonthBillFee, lastMonthBillFee } = comparison.headboard;
    const lastYear = formatDate(record.validForEnd.endDateTime, 'YYYY');
    // Both dates of the record may be those of the last bill's period.
    const isYearBefore = lastYear && Number(firstMonthNumber) > Number(secondMonthNumber);
    const previousYear = isYearBefore ? String(Number(lastYear) - 1) : lastYear;
    const bill = (id: string, monthNumber: string, year: string, fee: string): ComparedBill => ({
      id,
      monthNumber,
      month: cms.getDateMonth(monthNumber),
      year,
      fee,
    });
    this.previous = bill(record.idPreviousBill, firstMonthNumber, previousYear, previousMonthBillFee);
    this.last = bill(record.idLastBill, secondMonthNumber, lastYear, lastMonthBillFee);
    const difference = readAmount(comparison.headboard.billFeeDifference);
    if (difference > 0) this.direction = { text: cms.literalHasRisen, image: cms.imageHasRisen.url };
    if (difference < 0) this.direction = { text: cms.literalHasGoneDown, image: cms.imageHasGoneDown.url };
  }
}
