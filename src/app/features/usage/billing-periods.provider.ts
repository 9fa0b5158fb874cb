import { Injectable, inject } from '@angular/core';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CvBillingPeriodModel } from '@app/customer/customer-view/billing-period';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';

export type PeriodName = 'current' | 'previous';

export type BillingPeriods = Record<PeriodName, CvBillingPeriodModel>;

/** The billing periods of a line, the active one if none is named. */
@Injectable({ providedIn: 'root' })
export class BillingPeriodsProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);

  /** Rejects when the customer's contract can't be loaded: it says when the periods of a line begin. */
  async getBillingPeriods(line?: CvProductModel): Promise<BillingPeriods> {
    await this.customerView.getData();
    const service = line ?? this.activeUser.getCustomerService();
    return {
      current: this.customerView.getCurrentBillingPeriod(service),
      previous: this.customerView.getPreviousBillingPeriod(service),
    };
  }
}
