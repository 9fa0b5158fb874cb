import { Injectable, inject } from '@angular/core';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';

/** The last bill of the account that pays for the active line. */
@Injectable({ providedIn: 'root' })
export class LastBillProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly bills = inject(CustomerBillManagementProvider);

  async getAmount(): Promise<number> {
    const documentId = this.customerView.getDocId();
    const account = this.customerView.getBillingAccountId(this.activeUser.getCustomerService());
    return (await this.bills.getData(documentId, account)).getLastCustomerBill().amountDue.value;
  }
}
