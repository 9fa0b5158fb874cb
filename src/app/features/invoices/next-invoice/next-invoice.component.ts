import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { IconComponent } from '@app/shell/icon/icon.component';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';
import { NextInvoiceViewModel } from './next-invoice.view-model';

/** When the coming bill closes, and when it will be charged, if it will. */
@Component({
  selector: 'next-invoice',
  imports: [IconComponent],
  template: `
    @let cms = invoiceAmountCmsModel();
    @let next = nextInvoiceViewModel();
    <app-icon src="assets/icon/calendar.svg" />
    <div>
      <p>
        {{ cms.invoiceMonth }} {{ next.monthNextInvoice }}: <b>{{ next.period }}</b>
      </p>
      @if (hasDirectDebit()) {
        <p>
          {{ cms.literalDateToPaid }} <b>{{ next.nextDateToPaid || '-' }}</b>
        </p>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      /* Of two lines, also without the date of the charge: nothing below jumps. */
      min-height: calc(2.5rem + 24px);
      align-items: center;
      gap: 12px;
      padding: 12px var(--space-m);
      border-radius: var(--radius-m);
      background: var(--line);
      font-size: var(--text-s);
      line-height: 1.25rem;
    }

    p {
      margin: 0;
    }

    /* Goes to the next line as one. */
    b {
      display: inline-block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NextInvoiceComponent {
  readonly invoiceAmountCmsModel = input.required<InvoiceAmountCmsModel>();
  readonly customerBillModel = input.required<CustomerBillRootModel>();
  readonly billingCycleSpecification = input('');
  readonly hasDirectDebit = input.required<boolean>();

  protected readonly nextInvoiceViewModel = computed(
    () =>
      new NextInvoiceViewModel(
        this.customerBillModel().getLastCustomerBill(),
        this.billingCycleSpecification(),
        this.invoiceAmountCmsModel(),
      ),
  );
}
