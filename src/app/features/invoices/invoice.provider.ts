import { Injectable, inject } from '@angular/core';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { AccountBills, OwedBills } from '@app/domain/bills/owed-bills';

/** The payment state is slow to come by: most blocks ask for it only when the customer is in arrears. */
export type PaymentState = 'never' | 'always' | 'inArrears';

/** The signed-in customer's bills. It holds none: the HTTP cache does, and a sign-out empties that. */
@Injectable({ providedIn: 'root' })
export class InvoiceProvider {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly paymentState = inject(CustomerViewPaymentStateProvider);
  private readonly bills = inject(CustomerBillManagementProvider);
  private readonly owedBills = inject(OwedBills);

  async getBills(accountId: string, paymentState: PaymentState, year?: number): Promise<CustomerBillRootModel> {
    const withState = paymentState === 'inArrears' ? await this.getPaymentStatus() : paymentState === 'always';
    return this.bills.getData(this.customerView.getDocId(), accountId, withState, year);
  }

  /** What customers in arrears owe on another account than these. Of the others nothing is asked. */
  async getDebtBeside(accountIds: readonly string[]): Promise<AccountBills | undefined> {
    return (await this.getPaymentStatus()) ? this.owedBills.findBeside(accountIds) : undefined;
  }

  /** The customer view may tell it already. Their segments do so too, but can't always be had. */
  private async getPaymentStatus(): Promise<boolean> {
    if (this.paymentState.getPayMentStateValue() === 'IMPAGO') return true;
    const [document, phoneNumber] = [this.customerView.getDocId(), this.activeUser.getPhoneNumber()];
    return this.segments.hasCustomerNonpayment(
      await this.segments.getAllCustomerSegmentsOrdered(document, phoneNumber),
    );
  }
}
