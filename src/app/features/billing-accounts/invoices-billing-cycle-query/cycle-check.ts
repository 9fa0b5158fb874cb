import { inject } from '@angular/core';
import { BillingAccountModel } from '@app/customer/billing-account/billing-account.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { TroubleTicketProvider } from '@app/domain/tickets/trouble-ticket.provider';
import { InvoicesBillingCycleQueryCmsModel } from './invoices-billing-cycle-query.cms-model';

export type CycleStatus = 'free' | 'notAllowed' | 'inProgress' | 'unknown';

const isDebited = ({ paymentMean }: BillingAccountModel) => paymentMean.filterContractByTypeMethodPaymentBankAccount();

/** Whether an account may change its cycle now. Wait for the customer view first. */
export class CycleCheck {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly billed = inject(BilledAccount);
  private readonly tickets = inject(TroubleTicketProvider);

  constructor(private readonly cms: InvoicesBillingCycleQueryCmsModel) {}

  async getCycleStatus(account: BillingAccountModel): Promise<CycleStatus> {
    if (!this.isEligible(account) || this.hasStatusBlocked()) return 'notAllowed';
    const { statusWS, ticketCategoryWS, ticketSubCategoryWS } = this.cms;
    const customerId = this.customerView.getCustomerId();
    this.tickets.cleanStatus(customerId);
    try {
      const expedients = await this.tickets.getCycleStatusData(customerId);
      const changes = expedients.getAllTroubleTicketsInProgress(statusWS, ticketCategoryWS, ticketSubCategoryWS);
      return changes.length ? 'inProgress' : 'free';
    } catch {
      return 'unknown';
    }
  }

  hasSeveralAccounts(): boolean {
    return this.customerView.getBillingAccounts().filter((account) => this.isEligible(account)).length > 1;
  }

  private isEligible(account: BillingAccountModel): boolean {
    return account.status === this.cms.accountEnable && isDebited(account);
  }

  /** One debited account with lines that isn't accepted yet holds up all the others. */
  private hasStatusBlocked(): boolean {
    const harmless = [this.cms.accountEnable, ...this.cms.listStatusSkip.split(',')];
    return this.customerView
      .getBillingAccounts()
      .some(
        (account) => !harmless.includes(account.status) && isDebited(account) && this.billed.linesOf(account.id).length,
      );
  }
}
