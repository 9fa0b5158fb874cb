import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { withoutCharged } from '@app/domain/bills/earlier-payments';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';

/** Tells of unpaid bills and leads to their payment. Nothing when nothing is owed. */
@Component({
  selector: 'unpaid-invoice',
  imports: [AmountPipe, SafePipe],
  template: `
    @if (unpaid().length) {
      @let cms = invoiceAmountCmsModel();
      <button class="card" type="button" (click)="goToLink.emit(cms.cmsLinkToPayInvoice)">
        @if (cms.urlIcon.url) {
          <img [src]="cms.urlIcon.url" alt="" width="28" height="28" />
        }
        <span>
          @if (valueUnpaid(); as amount) {
            <span [innerHTML]="cms.textUnpaid | safe: 'html'"></span>&ngsp;
            <strong>{{ amount | amount }}&nbsp;{{ cms.unitUnpaid }}</strong
            >&ngsp;
          } @else {
            Tienes facturas sin pagar.&ngsp;
          }
          <strong class="link">
            {{ cms.cmsLinkToPayInvoice.title }}
            @if (accountId()) {
              <small>(cuenta {{ accountId() }})</small>
            }
          </strong>
        </span>
      </button>
    }
  `,
  styles: `
    :host(:empty) {
      display: none;
    }

    button {
      display: flex;
      width: 100%;
      /* The room that the invoice box keeps for it. */
      min-height: 120px;
      align-items: center;
      gap: 12px;
      border: 1px solid var(--bad);
      background: var(--bad-soft);
      box-shadow: none;
      color: var(--ink);
      line-height: 1.5;
      text-align: left;
    }

    .link {
      display: block;
      margin-top: var(--space-xs);
      color: var(--bad);
      text-decoration: underline;
      text-underline-offset: 3px;
    }

    small {
      font-size: var(--text-s);
      font-weight: normal;
    }

    @media (width < 380px) {
      small {
        display: block;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnpaidInvoiceComponent {
  readonly invoiceAmountCmsModel = input.required<InvoiceAmountCmsModel>();
  readonly customerBillModel = input.required<CustomerBillRootModel>();
  /** Named where the notice is about another account than the screen. */
  readonly accountId = input('');
  readonly goToLink = output<CmsLinkModel>();

  /** The backend may take a while to learn of a card payment. */
  protected readonly unpaid = computed(() => {
    const bills = withoutCharged(this.customerBillModel());
    return bills.hasDebt() ? bills.getInvoicesUnpaid() : [];
  });
  /** The bills' whole amounts; NaN when one isn't known. The payment asks only for what remains of them. */
  protected readonly valueUnpaid = computed(() => this.unpaid().reduce((sum, bill) => sum + bill.amountDue.value, 0));
}
