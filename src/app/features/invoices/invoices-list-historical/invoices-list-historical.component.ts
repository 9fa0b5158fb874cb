import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { Analytics } from '@app/shell/analytics/analytics';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { dataOfChoice } from '../account-bills';
import { BillRowComponent } from '../bill-row/bill-row.component';
import { billPeriod, billTitle } from '../bill-texts';
import { InvoiceProvider } from '../invoice.provider';
import { InvoicesListHistoricalCmsModel } from './invoices-list-historical.cms-model';

const YEARS_OFFERED = 5;

interface HistoricalRow {
  id: string;
  date: string;
}

/** The bills of one year and account. Each unfolds to its PDF and to the page that sends it. */
@Component({
  selector: 'invoices-list-historical',
  imports: [BillRowComponent, BlockFrameComponent, IconComponent, ModuleBodyHtmlComponent],
  templateUrl: './invoices-list-historical.component.html',
  styleUrl: './invoices-list-historical.component.css',
  host: { '[class.card]': '!flat()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicesListHistoricalComponent {
  /** Within another block's card. */
  readonly flat = input(false);

  private readonly account = inject(BilledAccount);
  private readonly invoices = inject(InvoiceProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly documents = inject(DocumentViewer);
  private readonly analytics = inject(Analytics);
  private readonly openLink = injectOpenLink();
  protected readonly cms = injectCmsModule(new InvoicesListHistoricalCmsModel());

  private readonly years = Array.from({ length: YEARS_OFFERED }, (_, back) => String(new Date().getFullYear() - back));
  private readonly directDebitAccounts = inject(CustomerViewProvider)
    .getBillingAccounts()
    .filter(({ paymentMean }) => paymentMean.filterContractByTypeMethodPaymentBankAccount())
    .map(({ id }) => id);
  private readonly year = signal(this.years[1]);
  private readonly accountId = linkedSignal(() => this.account.id());
  protected readonly selectors = [
    {
      label: this.cms.literalSelectorYear,
      title: this.cms.literalAlertTitleYear,
      options: this.years,
      value: this.year,
    },
    {
      label: this.cms.literalSelectorAccount,
      title: this.cms.literalAlertTitleAccount,
      options: this.directDebitAccounts,
      value: this.accountId,
    },
  ].filter(({ options }) => options.length > 1);

  protected readonly bills = dataOfChoice(
    () => ({ accountId: this.accountId(), year: Number(this.year()) }),
    ({ accountId, year }) => this.invoices.getBills(accountId, 'always', year),
    { isEmpty: (bills) => !bills.hasCustomerBills() },
  );
  protected readonly rows = computed(() =>
    this.bills.value()?.customerBill.map((bill) => ({
      id: bill.id,
      date: billTitle(bill),
      period: billPeriod(bill),
      amount: bill.amountDue.value,
      unfolded: signal(false),
    })),
  );

  protected openSelector({ title, options, value }: (typeof this.selectors)[number]): void {
    this.alerts.presentAlertWhitListOptions(title, undefined, this.cms.literalButtomConfirmar, options, value(), () => {
      const choice = this.alerts.getOptionSelected();
      if (choice === value()) void this.bills.reload();
      else value.set(choice);
    });
  }

  protected downloadInvoicePdf({ id, date }: HistoricalRow): void {
    this.analytics.sendEventTrack(this.cms.eventCategory, this.cms.eventAction, date);
    void this.documents.showInvoice(id, this.cms.downloadTexts);
  }

  protected sendInvoiceByEmail({ id, date }: HistoricalRow): void {
    const link = this.cms.cmsLinkSendInvoiceByEmail;
    void this.openLink(link, give(SharedNavParamKey.invoice, id), give(SharedNavParamKey.invoiceTitle, date));
  }
}
