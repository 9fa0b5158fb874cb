/*
 * Loads the bills of the chosen account and shows them in a frame that also stands for loading,
 * failure and the lack of bills. Inside it the notice of unpaid bills, the coming bill and the
 * last one share the same bills. The notice and the last bill report clicks as outputs, and this
 * component opens the pages. The notice about other accounts stands outside the frame and learns
 * from paidAccounts when nothing is owed on the account on screen. Choosing another account
 * changes the signals that the template reads.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { owes } from '@app/domain/bills/owed-bills';
import { accountBills } from '../account-bills';
import { DebtElsewhereComponent } from '../debt-elsewhere/debt-elsewhere.component';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';
import { LastInvoiceComponent } from '../last-invoice/last-invoice.component';
import { NextInvoiceComponent } from '../next-invoice/next-invoice.component';
import { injectOpenInvoices } from '../open-invoices';
import { UnpaidInvoiceComponent } from '../unpaid-invoice/unpaid-invoice.component';

/** The invoice box: what is unpaid, the coming bill and the last one. Nothing for a line without an account. */
@Component({
  selector: 'invoice-amount',
  imports: [
    BlockFrameComponent,
    DebtElsewhereComponent,
    LastInvoiceComponent,
    NextInvoiceComponent,
    UnpaidInvoiceComponent,
  ],
  template: `
    @if (account.id() || bills.state() === 'error') {
      <debt-elsewhere [invoiceAmountCmsModel]="cms" [paidAccounts]="paidAccounts()" />
      <app-block-frame
        [class.owing]="isOwing"
        [data]="bills"
        [loadingText]="cms.literalSpinner"
        [errorText]="cms.literalMicroError"
        [errorPicture]="cms.cmsImageErrorMicro"
        [emptyText]="cms.literalNoBills"
        [emptyPicture]="cms.cmsImageUnavailable"
      >
        @if (bills.value(); as bills) {
          <div class="stack">
            <unpaid-invoice [invoiceAmountCmsModel]="cms" [customerBillModel]="bills" (goToLink)="openLink($event)" />
            @if (hasNextBill()) {
              <next-invoice
                [invoiceAmountCmsModel]="cms"
                [customerBillModel]="bills"
                [billingCycleSpecification]="cycle()"
                [hasDirectDebit]="hasDirectDebit()"
              />
            }
            <last-invoice
              [invoiceAmountCmsModel]="cms"
              [customerBillModel]="bills"
              [billingCycleSpecification]="cycle()"
              [hasDirectDebit]="hasDirectDebit()"
              [accountId]="hasSeveralAccounts ? account.id() : ''"
              (goTo)="openInvoices(cms.cmsLinkToInvoicePage, account.id())"
            />
          </div>
        }
      </app-block-frame>
    }
  `,
  styles: `
    :host {
      --bill-height: 239px;
    }

    debt-elsewhere:not(:empty) {
      margin-bottom: var(--space-m);
    }

    app-block-frame {
      --waiting-height: var(--bill-height);
    }

    /* With the notice of what is unpaid. */
    .owing {
      --waiting-height: calc(var(--bill-height) + 134px);
    }

    /* There the notice takes another line. */
    @media (width < 380px) {
      .owing {
        --waiting-height: calc(var(--bill-height) + 156px);
      }
    }

    :host(:empty) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceAmountComponent {
  /**
   * Takes away just the coming bill. The notice of what is unpaid is still drawn when this is
   * true.
   */
  readonly onlyLastBill = input(false);

  protected readonly cms = injectCmsModule(new InvoiceAmountCmsModel());
  protected readonly account = inject(BilledAccount);
  protected readonly openLink = injectOpenLink();
  protected readonly openInvoices = injectOpenInvoices();
  protected readonly bills = accountBills('inArrears');
  private readonly customerView = inject(CustomerViewProvider);
  /**
   * Read once, when the component is created. Only with more than one account does the last bill
   * get an account id to show; otherwise it gets "".
   */
  protected readonly hasSeveralAccounts = this.customerView.getBillingAccounts().length > 1;
  /**
   * Used only for the height kept free while the bills load: with the notice it is 239 + 134 =
   * 373px, or 239 + 156 = 395px on a narrow screen. Without it the page would jump once the notice
   * appears. It is read once and doesn't follow a later payment.
   */
  protected readonly isOwing = inject(CustomerViewPaymentStateProvider).getPayMentStateValue() === 'IMPAGO';
  /** Of an account whose lines are gone nobody knows whether it gets another one. */
  protected readonly hasNextBill = computed(
    () =>
      !this.onlyLastBill() && !this.account.isFormerCustomer() && this.account.linesOf(this.account.id()).length > 0,
  );

  /** The account on screen, once its bills tell that nothing is owed on it. */
  protected readonly paidAccounts = computed(() => {
    // Without bills nothing is known about a debt, so the list stays empty, just as it does when
    // something is owed. Only bills that show no debt put the account in it.
    const bills = this.bills.value();
    return bills && !owes(bills) ? [this.account.id()] : [];
  });

  protected cycle(): string {
    // A name such as "CICLO_15", the form from which getCycleById of the CMS model reads the day
    // 15.
    return this.account.account().customerBillingCycleSpecification.name;
  }

  protected hasDirectDebit(): boolean {
    // Asked for the account chosen at that moment. Where the answer is false, the bills are shown
    // without the date of a charge.
    return this.customerView.hasDomiciliationBank(this.account.id());
  }
}
