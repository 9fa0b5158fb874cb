import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { billsToPay } from '@app/domain/bills/earlier-payments';
import { OwedBills } from '@app/domain/bills/owed-bills';
import { accountBills } from '../account-bills';
import { BillRowComponent, BillStateLabel } from '../bill-row/bill-row.component';
import { MonthYearPipe, billPeriod } from '../bill-texts';
import { InvoicesPendingCmsModel } from './invoices-pending.cms-model';

/** The same as the payment beside them asks for. */
const unpaidOf = (bills: CustomerBillRootModel) => billsToPay(bills).getInvoicesUnpaid();

/** The unpaid bills, each with what remains to be paid of it. */
@Component({
  selector: 'invoices-pending',
  imports: [BillRowComponent, BlockFrameComponent, ModuleTitleComponent, MonthYearPipe],
  template: `
    <section class="card list">
      <module-title [title]="cms.title" />
      <app-block-frame [data]="bills" emptyText="No tienes facturas pendientes de pago.">
        <ul class="rows">
          @for (row of rows(); track $index) {
            <li>
              <div
                bill-row
                [heading]="row.date | monthYear"
                [period]="row.period"
                [amount]="row.amount"
                [state]="row.state"
              ></div>
            </li>
          }
        </ul>
      </app-block-frame>
    </section>
  `,
  styles: `
    /* Its states stand within a card already. */
    app-block-frame {
      --shadow: none;

      margin-top: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicesPendingComponent {
  protected readonly cms = injectCmsModule(new InvoicesPendingCmsModel());
  private readonly unpaid: BillStateLabel = {
    text: this.cms.literalNoPagada,
    tone: 'bad',
    icon: this.cms.urlIconAspaRoja.url,
  };
  private readonly owedBills = inject(OwedBills);
  protected readonly bills = accountBills(
    'always',
    (bills) => unpaidOf(bills).every(({ isOpenCredit }) => isOpenCredit),
    async (accountId, bills) => (await this.owedBills.toPay({ accountId, bills })).bills,
  );
  protected readonly rows = computed(() => {
    const bills = this.bills.value();
    return (
      bills &&
      unpaidOf(bills).map((bill) => ({
        date: bill.billDate,
        period: billPeriod(bill, this.cms.literalTo),
        amount: bill.remainingAmount.value,
        state: bill.isOpenCredit ? undefined : this.unpaid,
      }))
    );
  });
}
