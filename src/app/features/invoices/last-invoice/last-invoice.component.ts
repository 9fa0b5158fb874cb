import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { billPeriod } from '../bill-texts';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';

/** The newest bill of an account. With a link to the invoices, a tap anywhere on it asks to go there. */
@Component({
  selector: 'last-invoice',
  imports: [IconComponent, UnitsPipe],
  template: `
    @let cms = invoiceAmountCmsModel();
    @let bill = lastInvoiceViewModel();
    <div class="head">
      <h2>{{ cms.invoiceMonth }} {{ bill.currentMonth }}</h2>
      @if (accountId()) {
        <span>Cuenta {{ accountId() }}</span>
      }
    </div>
    <p class="figure">
      {{ bill.integer }}<small>{{ bill.decimals }}&nbsp;{{ bill.unit | units }}</small>
    </p>
    <dl>
      <div>
        <dt>{{ cms.literalCycle }}</dt>
        <dd>{{ bill.period }}</dd>
      </div>
      @if (hasDirectDebit()) {
        <div>
          <dt>{{ cms.literalDateToPaid }}</dt>
          <dd>{{ bill.dateToPaid || '-' }}</dd>
        </div>
      }
    </dl>
    @if (cms.cmsLinkToInvoicePage.url) {
      <button type="button" (click)="goTo.emit()">
        <span [class.visually-hidden]="flat()">{{ cms.cmsLinkToInvoicePage.title }}</span>
        <app-icon src="assets/icon/ico_arrow_link.svg" />
      </button>
    }
  `,
  styleUrl: './last-invoice.component.css',
  host: { '[class]': "flat() ? 'flat' : 'card'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastInvoiceComponent {
  readonly invoiceAmountCmsModel = input.required<InvoiceAmountCmsModel>();
  readonly customerBillModel = input.required<CustomerBillRootModel>();
  readonly billingCycleSpecification = input('');
  /** Without it the customer pays by hand, and nothing is charged on any date. */
  readonly hasDirectDebit = input.required<boolean>();
  /** Named where the customer has several accounts, and nothing else tells whose bill this is. */
  readonly accountId = input('');
  /** Smaller, at the foot of another block's card. */
  readonly flat = input(false);
  readonly goTo = output();

  protected readonly lastInvoiceViewModel = computed(() => {
    const cms = this.invoiceAmountCmsModel();
    const bill = this.customerBillModel().getLastCustomerBill();
    const [integer, decimals = ''] = formatAmount(bill.amountDue.value).split(/(?=,)/);
    return {
      currentMonth: cms.nameMonthById(bill.billingPeriod.endDateTime.getMonth()),
      integer,
      decimals,
      unit: bill.amountDue.unit,
      period: billPeriod(bill, cms.valueSeparatorCycle),
      dateToPaid: cms.searchDomiciliationDate(this.billingCycleSpecification(), bill.billDate),
    };
  });
}
