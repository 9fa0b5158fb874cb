import { Injectable, inject } from '@angular/core';
import { CvBillingPeriodModel } from '@app/customer/customer-view/billing-period';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';

export type PeriodName = 'current' | 'previous';

export type BillingPeriods = Record<PeriodName, CvBillingPeriodModel>;

/** The billing periods of a line. */
@Injectable({ providedIn: 'root' })
export class BillingPeriodsProvider {
  private readonly customerView = inject(CustomerViewProvider);

  /** Rejects when the customer's contract can't be loaded: it says when the periods of a line begin. */
  async getBillingPeriods(line: CvProductModel): Promise<BillingPeriods> {
    await this.customerView.getData();
    return {
      current: this.customerView.getCurrentBillingPeriod(line),
      previous: this.customerView.getPreviousBillingPeriod(line),
    };
  }
}
