/*
 * Draws a button for each thing that can be done with a bill and carries it out on a click. The
 * buttons are computed from the account's bills, so they appear once these have loaded and follow
 * every change of them. Their actions keep hold of the bills they were built from. Details,
 * download and e-mail ask checkIdInvoice which bill is meant; paying just opens its link.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { Analytics } from '@app/shell/analytics/analytics';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { accountBills } from '../account-bills';
import { billTitle } from '../bill-texts';
import { injectShownBill } from '../shown-bill';
import { InvoiceAmountLinksCmsModel } from './invoice-amount-links.cms-model';

/** What can be done with a bill: see its detail, pay, get the PDF, have it sent. Nothing without bills. */
@Component({
  selector: 'invoice-amount-links',
  template: `
    @for (button of buttons(); track button.name) {
      <button class="card" type="button" (click)="button.act()">
        <img [src]="button.image.url" alt="" width="24" height="24" />{{ button.text }}
      </button>
    }
    @if (bills.state() === 'loading') {
      <div class="place"></div>
    }
  `,
  styleUrl: './invoice-amount-links.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceAmountLinksComponent {
  private readonly cms = injectCmsModule(new InvoiceAmountLinksCmsModel());
  private readonly documents = inject(DocumentViewer);
  private readonly analytics = inject(Analytics);
  private readonly openLink = injectOpenLink();
  private readonly shown = injectShownBill();

  protected readonly bills = accountBills('inArrears');
  protected readonly buttons = computed(() => {
    const bills = this.bills.value();
    // Covers bills that haven't arrived as well as an account that has none.
    if (!bills?.hasCustomerBills()) return [];
    const { cms } = this;
    const impago = bills.hasDebt();
    // The order here is the order on screen. The template tracks a button by its name, so names
    // must stay unique, and the filter below goes by 'pay' to drop that button when there is no
    // debt.
    return [
      { name: 'details', image: cms.cmsImageDetails, text: cms.literalDetails, act: () => this.showDetails(bills) },
      { name: 'pay', image: cms.cmsImagePay, text: cms.literalPay, act: () => void this.openLink(cms.cmsLinkPay) },
      { name: 'download', image: cms.cmsImageDownload, text: cms.literalDownload, act: () => this.download(bills) },
      { name: 'email', image: cms.cmsImageSendEmail, text: cms.literalSendEmail, act: () => this.send(bills) },
    ].filter(({ name, image }) => image.url && (name !== 'pay' || impago));
  });

  /** The page's bill, also one that is too old for the list. */
  private checkIdInvoice(bills: CustomerBillRootModel): string {
    // Falls back on the newest bill when the module asks for it or when the page names no bill.
    // With lastInvoice false and a shown id of "F7" the result is "F7"; with lastInvoice true the
    // shown id is ignored.
    return (!this.cms.lastInvoice && this.shown.id()) || bills.getLastCustomerBill().id;
  }

  private showDetails(bills: CustomerBillRootModel): void {
    void this.openLink(this.cms.cmsLinkDetails, give(SharedNavParamKey.invoice, this.checkIdInvoice(bills)));
  }

  private download(bills: CustomerBillRootModel): void {
    this.analytics.sendEventTrack(this.cms.eventCategory, this.cms.eventAction, this.cms.eventLabelDownload);
    void this.documents.showInvoice(this.checkIdInvoice(bills), this.cms.downloadTexts);
  }

  private send(bills: CustomerBillRootModel): void {
    const billId = this.checkIdInvoice(bills);
    // A bill that is too old for the list can't give a title. The check of bill.id below then
    // sends "" along with the id, which is still the right one.
    const bill = bills.getCustomerBillById(billId);
    void this.openLink(
      this.cms.cmsLinkSendEmail,
      give(SharedNavParamKey.invoice, billId),
      give(SharedNavParamKey.invoiceTitle, bill.id ? billTitle(bill) : ''),
    );
  }
}
