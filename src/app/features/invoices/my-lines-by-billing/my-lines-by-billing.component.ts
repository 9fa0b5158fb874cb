import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule, onPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { owes } from '@app/domain/bills/owed-bills';
import { MyBoardBandComponent } from '@app/features/plans/line-lists/my-broad-band/my-broad-band.component';
import { MyLandLinesComponent } from '@app/features/plans/line-lists/my-land-lines/my-land-lines.component';
import { MyMobileLinesComponent } from '@app/features/plans/line-lists/my-mobile-lines/my-mobile-lines.component';
import { MyTvServicesComponent } from '@app/features/plans/line-lists/my-tv-services/my-tv-services.component';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { DebtElsewhereComponent } from '../debt-elsewhere/debt-elsewhere.component';
import { InvoiceProvider } from '../invoice.provider';
import { injectOpenInvoices } from '../open-invoices';
import { LastInvoiceComponent } from '../last-invoice/last-invoice.component';
import { UnpaidInvoiceComponent } from '../unpaid-invoice/unpaid-invoice.component';
import { MyLinesByBillingCmsModel } from './my-lines-by-billing.cms-model';
import { groupByBillingAccount } from './services-by-billing-account';

/** All the customer's lines, a card for each account that pays for some, with its last bill. */
@Component({
  selector: 'my-lines-by-billing',
  imports: [
    BlockFrameComponent,
    DebtElsewhereComponent,
    LastInvoiceComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    ModuleTitleComponent,
    MyBoardBandComponent,
    MyLandLinesComponent,
    MyMobileLinesComponent,
    MyTvServicesComponent,
    UnpaidInvoiceComponent,
  ],
  templateUrl: './my-lines-by-billing.component.html',
  styleUrl: './my-lines-by-billing.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyLinesByBillingComponent {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly invoices = inject(InvoiceProvider);
  private readonly account = inject(BilledAccount);
  private readonly openLink = injectOpenLink();
  private readonly openInvoices = injectOpenInvoices();

  protected readonly cms = injectCmsModule(new MyLinesByBillingCmsModel());
  protected readonly groups = blockData(() => this.getLinesFromCustomerView(), {
    onEntry: true,
    isEmpty: (groups) => !groups.length,
  });

  /** None while one of them owes something: the notice among its lines comes first. */
  protected readonly paidAccounts = computed(() => {
    const groups = this.groups.value() ?? [];
    const isOwing = groups.some(({ customerBill }) => customerBill && owes(customerBill));
    return isOwing ? [] : groups.map(({ billingAccountId }) => billingAccountId);
  });

  constructor() {
    onBusEvent(AppEvents.invoiceReload, () => void this.groups.reload());
    // With the lines there, the data itself doesn't count as failed.
    onPage('connected', () => {
      if (this.groups.value()?.some(({ customerBill }) => !customerBill)) void this.groups.reload();
    });
  }

  protected async onInvoiceClick(accountId: string): Promise<void> {
    await this.account.choose(accountId);
    await this.openInvoices(this.cms.cmsLinkToInvoicePage, accountId);
  }

  /** The payment is about the active line's account. */
  protected async onNoticeClick(accountId: string): Promise<void> {
    await this.account.choose(accountId);
    await this.openLink(this.cms.cmsLinkToPayInvoice);
  }

  private async getLinesFromCustomerView() {
    await this.customerView.getData();
    return Promise.all(
      groupByBillingAccount(this.customerView).map(async (group) => ({
        ...group,
        cycle: this.account.account(group.billingAccountId).customerBillingCycleSpecification.name,
        hasDirectDebit: this.customerView.hasDomiciliationBank(group.billingAccountId),
        // The lines are of use without their bill, and so are those of the other accounts.
        customerBill: await this.invoices.getBills(group.billingAccountId, 'inArrears').catch(() => undefined),
      })),
    );
  }
}
