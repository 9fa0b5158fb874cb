import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { answerOf, tryFewAtATime } from '@app/shell/few-at-a-time';
import { CustomerBillManagementProvider } from './customer-bill-management.provider';
import { CustomerBillRootModel } from './customer-bill.model';
import { withoutCharged } from './earlier-payments';

export interface AccountBills {
  readonly accountId: string;
  /** With their payment state. */
  readonly bills: CustomerBillRootModel;
}

/** What a card has just paid is no longer owed, whatever the backend still says. */
export const owes = (bills: CustomerBillRootModel): boolean => withoutCharged(bills).hasDebt();

/**
 * Finds what customers owe on an account that is on no screen: one whose lines are gone, or that of a line which isn't
 * the active one. They may order nothing until it is paid.
 */
@Injectable({ providedIn: 'root' })
export class OwedBills {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly bills = inject(CustomerBillManagementProvider);

  /** The given bills or, where nothing is owed on their account, those of the first other one that owes something. */
  async toPay(own: AccountBills): Promise<AccountBills> {
    if (owes(own.bills)) return own;
    try {
      const other = await this.findBeside([own.accountId]);
      // Of a payment that isn't registered yet the customer has to read all the same.
      if (other || own.bills.hasDebt()) return other ?? own;
      return (await this.findBeside([own.accountId], (bills) => bills.hasDebt())) ?? own;
    } catch (failure) {
      if (own.bills.hasDebt()) return own;
      throw failure;
    }
  }

  /** Rejects where none is found and an account couldn't be asked about: nobody knows then that nothing is owed. */
  async findBeside(accountIds: readonly string[], isSought = owes): Promise<AccountBills | undefined> {
    const others = this.customerView.getBillingAccounts().filter(({ id }) => id && !accountIds.includes(id));
    // What the customer view tells may be old, but it is a good place to begin.
    others.sort((one, other) => Number(other.hasUnpaidBill) - Number(one.hasUnpaidBill));
    let isFound = false;
    const read = async ({ id: accountId }: { id: string }): Promise<AccountBills> => {
      const bills = await this.bills.getData(this.customerView.getDocId(), accountId, true);
      isFound ||= isSought(bills);
      return { accountId, bills };
    };
    const attempts = await tryFewAtATime(others, read, undefined, () => isFound);
    const found = attempts.map(answerOf).find((answer) => answer && isSought(answer.bills));
    if (!found && !attempts.every(answerOf)) throw new Error('not every account could be asked about');
    return found;
  }
}
