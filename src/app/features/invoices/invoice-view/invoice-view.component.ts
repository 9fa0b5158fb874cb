import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { Analytics } from '@app/shell/analytics/analytics';
import { dataOfChoice } from '../account-bills';
import { DownloadInvoicesCsvProvider } from '../invoice-csv/download-invoices-csv.provider';
import { InvoiceProvider } from '../invoice.provider';
import { injectShownBill } from '../shown-bill';
import { InvoiceViewCmsModel } from './invoice-view.cms-model';
import { InvoicesViewViewModel } from './invoice-view.view-model';

/** What the bill of the page is made of. Nothing for an account without bills. */
@Component({
  selector: 'invoice-view',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, NgTemplateOutlet],
  templateUrl: './invoice-view.component.html',
  styleUrl: './invoice-view.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceViewComponent {
  private readonly account = inject(BilledAccount);
  private readonly invoices = inject(InvoiceProvider);
  private readonly csv = inject(DownloadInvoicesCsvProvider);
  private readonly analytics = inject(Analytics);
  private readonly shown = injectShownBill();

  protected readonly cms = injectCmsModule(new InvoiceViewCmsModel());
  protected readonly errorText = [this.cms.literalTitleError, this.cms.literalSubtitleError]
    .filter(Boolean)
    .join('<br>');
  protected readonly invoice = dataOfChoice(
    () => ({ accountId: this.account.id(), billId: this.shown.id() }),
    ({ accountId, billId }) => this.getInvoiceById(accountId, billId),
    { isEmpty: (invoice) => !invoice },
  );

  private async getInvoiceById(accountId: string, chosenId: string): Promise<InvoicesViewViewModel | null> {
    const bills = await this.invoices.getBills(accountId, 'never');
    const bill = chosenId ? bills.getCustomerBillById(chosenId) : bills.getLastCustomerBill();
    const billId = chosenId || bill.id;
    if (!billId) return null;
    const invoice = new InvoicesViewViewModel(bill, await this.csv.getData(billId, bill.billDate), this.cms);
    if (this.shown.id() === chosenId && this.shown.sendAnalytics())
      this.analytics.sendEventTrack(this.cms.eventCategory, this.cms.eventAction, invoice.billDate);
    return invoice;
  }
}
