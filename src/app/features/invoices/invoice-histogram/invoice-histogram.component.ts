import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { accountBills } from '../account-bills';
import { InvoiceAmountCmsModel } from '../invoice-amount.cms-model';
import { InvoicesGraphicComponent } from '../invoices-graphic/invoices-graphic.component';
import { injectShownBill } from '../shown-bill';
import { UnpaidInvoiceComponent } from '../unpaid-invoice/unpaid-invoice.component';

class InvoiceHistogramCmsModel extends InvoiceAmountCmsModel {
  graphic = false;
  /** Whether the detail tells the analytics of a bill that was chosen here. */
  fromInvoiceChartClick = false;
}

/** The chart on a bill's own page: a tap on another bar turns the page's detail and buttons to that bill. */
@Component({
  selector: 'invoice-histogram',
  imports: [BlockFrameComponent, InvoicesGraphicComponent, UnpaidInvoiceComponent],
  template: `
    <app-block-frame
      [data]="bills"
      [loadingText]="cms.literalSpinner"
      [errorText]="cms.literalMicroError"
      [emptyText]="cms.literalNoBills"
    >
      @if (bills.value(); as bills) {
        <div class="stack">
          <unpaid-invoice [invoiceAmountCmsModel]="cms" [customerBillModel]="bills" (goToLink)="openLink($event)" />
          @if (cms.graphic) {
            <invoices-graphic
              [idInvoiceInput]="shown.id()"
              (invoiceIdOutput)="shown.loadViewInvoice($event.invoiceId, cms.fromInvoiceChartClick)"
            />
          }
        </div>
      }
    </app-block-frame>
  `,
  styles: `
    :host {
      --waiting-height: 258px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceHistogramComponent {
  protected readonly cms = injectCmsModule(new InvoiceHistogramCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly shown = injectShownBill();
  protected readonly bills = accountBills('inArrears');
}
