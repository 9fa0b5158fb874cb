import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { Analytics } from '@app/shell/analytics/analytics';
import { QmxCustomerBillsProvider } from '../comparison/qmx-customer-bills.provider';
import { NbaModel, nbaInvoiceParam } from '../next-best-actions/nba.model';
import { ComparisonTableComponent } from './comparison-table.component';
import { ComparedAmountComponent } from './compared-amount.component';
import { InvoiceExcessDetailCmsModel } from './invoice-excess-detail.cms-model';
import { ComparedBill, InvoiceExcessDetailViewModel } from './invoice-excess-detail.view-model';

/** The last bill against the one before it, for the record that the box gave as `nbaInvoiceParam`. */
@Component({
  selector: 'invoice-excess-detail',
  imports: [
    BlockFrameComponent,
    CmsPillComponent,
    ComparisonTableComponent,
    ComparedAmountComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    StepLostComponent,
  ],
  templateUrl: './invoice-excess-detail.component.html',
  styleUrl: './invoice-excess-detail.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceExcessDetailComponent {
  protected readonly cms = injectCmsModule(new InvoiceExcessDetailCmsModel());
  private readonly stored = injectPageParam(nbaInvoiceParam);
  /** A message or the menu may lead here from a line of another account than the one that Inicio told of. */
  private readonly record = this.stored?.idCodeAccount === inject(BilledAccount).id() ? this.stored : undefined;
  private readonly customerView = inject(CustomerViewProvider);
  private readonly comparisons = inject(QmxCustomerBillsProvider);
  private readonly viewer = inject(DocumentViewer);
  private readonly analytics = inject(Analytics);

  protected readonly data = this.record && this.compare(this.record);

  constructor() {
    // Stays for whoever comes again by a message or the menu.
    if (this.stored) inject(NavigationProvider).writeSharedNavParams(nbaInvoiceParam, this.stored);
  }

  protected downloadPdf({ id, monthNumber }: ComparedBill): void {
    const { cms } = this;
    this.analytics.sendEventTrack(cms.eventCategoryDownloadPdf, cms.eventActionDownloadPdf, monthNumber);
    void this.viewer.showInvoice(id, {
      spinner: cms.literalDownloadingBill,
      downloadErrorTitle: cms.literalErrorDownloadBillTitle,
      downloadErrorText: cms.literalErrorDownloadBillSubtitle,
      openErrorTitle: cms.literalErrorOpenPdfTitle,
      openErrorText: cms.literalErrorOpenPdfSubtitle,
    });
  }

  private compare(record: NbaModel) {
    const load = async () => {
      await this.customerView.getData();
      const document = this.customerView.getDocId();
      const comparison = await this.comparisons.getCustomerBills(document, record.idCodeAccount, record.getIdBills());
      return new InvoiceExcessDetailViewModel(comparison, record, this.cms);
    };
    return blockData(load, { isEmpty: ({ comparison }) => comparison.isEmpty });
  }
}
