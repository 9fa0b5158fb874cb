import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MissingPartComponent } from '@app/cms/block/missing-part.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { dataOfChoice } from '../account-bills';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';
import { InvoiceProvider } from '../invoice.provider';
import { UnpaidInvoiceComponent } from '../unpaid-invoice/unpaid-invoice.component';

/**
 * Tells customers in arrears what they owe on an account that the screen doesn't show, once those that it does are
 * paid: the payment, too, begins with them. Nothing for everybody else.
 */
@Component({
  selector: 'debt-elsewhere',
  imports: [MissingPartComponent, UnpaidInvoiceComponent],
  template: `
    @if (debt.value(); as owed) {
      <unpaid-invoice
        [invoiceAmountCmsModel]="invoiceAmountCmsModel()"
        [customerBillModel]="owed.bills"
        [accountId]="owed.accountId"
        (goToLink)="openLink($event)"
      />
    } @else if (paidAccounts().length && debt.state() === 'error') {
      <app-missing-part [data]="debt">No hemos podido comprobar si debes algo en otra de tus cuentas.</app-missing-part>
    } @else if (isOwing && paidAccounts().length && debt.state() === 'loading') {
      <div class="card placeholder"></div>
    }
  `,
  styles: `
    :host {
      --waiting-height: 120px;

      display: block;
    }

    /* There the notice takes two more lines. */
    @media (width < 380px) {
      :host {
        --waiting-height: 166px;
      }
    }

    :host(:empty) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebtElsewhereComponent {
  readonly invoiceAmountCmsModel = input.required<InvoiceAmountCmsModel>();
  /** The accounts on screen; none as long as one of them may owe something. */
  readonly paidAccounts = input<string[]>([]);

  protected readonly openLink = injectOpenLink();
  protected readonly isOwing = inject(CustomerViewPaymentStateProvider).getPayMentStateValue() === 'IMPAGO';
  private readonly invoices = inject(InvoiceProvider);
  protected readonly debt = dataOfChoice(
    () => this.paidAccounts(),
    async (accountIds) => (accountIds.length ? this.invoices.getDebtBeside(accountIds) : undefined),
    { onEntry: true },
  );

  constructor() {
    onBusEvent(AppEvents.invoiceReload, () => void this.debt.reload());
  }
}
