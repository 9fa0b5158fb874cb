import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectTellInTurn } from '@app/cms/block/turn';
import { WebFrameComponent } from '@app/cms/frame/web-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { MassiveProfileDataProvider } from '@app/customer/segments/massive-profile.data-provider';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';
import { injectScreenAccount } from '@app/domain/bills/screen-account';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { isSafeAddress } from '@app/shell/native/system-browser';
import { Notice } from '@app/shell/overlays/alert-content';
import { Debt, PspProvider } from '../psp/psp.provider';
import { InvoicePaymentCmsModel } from './invoice-payment.cms-model';

/** Empty for a page of the provider's own origin, which the app may not read. */
function addressIn(frame: HTMLIFrameElement): string {
  try {
    return frame.contentWindow?.location.href ?? '';
  } catch {
    return '';
  }
}

/** Pays all unpaid bills of an account in the provider's card form, and registers the payment with the backend. */
@Component({
  selector: 'invoice-payment',
  imports: [AmountPipe, BlockFrameComponent, ModuleTitleComponent, WebFrameComponent],
  templateUrl: './invoice-payment.component.html',
  styleUrl: './invoice-payment.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicePaymentComponent {
  protected readonly cms = injectCmsModule(new InvoicePaymentCmsModel());
  private readonly line = injectLine();
  private readonly loadAccount = injectScreenAccount();
  private readonly customerView = inject(CustomerViewProvider);
  private readonly bills = inject(CustomerBillManagementProvider);
  private readonly segments = inject(MassiveProfileDataProvider);
  private readonly psp = inject(PspProvider);
  private readonly tellInTurn = injectTellInTurn();
  private readonly bus = inject(EventBus);
  private readonly change = injectChange({ once: true });
  private readonly close = injectClosePage();
  /** The first page of the frame may name the result pages in its own address. */
  private firstPage?: string;

  protected readonly frameName = 'iframeRef';
  protected readonly hasResult = signal(false);
  protected readonly payment = blockData(() => this.preparePayment(), { isEmpty: ({ address }) => !address });

  protected async onLoadIframeContent(frame: HTMLIFrameElement, debt: Debt): Promise<void> {
    const address = addressIn(frame);
    this.firstPage ??= address;
    const result = address === this.firstPage ? undefined : this.cms.resultOf(address);
    if (!result || this.hasResult()) return;
    this.hasResult.set(true);
    if (result.isPaid) await this.setRecobro(result.segments, debt);
    else await this.tellRefusal();
    await this.close();
  }

  /** From bills read just now: kept ones may have been paid since. */
  private async preparePayment(): Promise<{ debt: Debt; address: string }> {
    const { id: billingAccountId } = await this.loadAccount();
    this.bills.cleanAllBillManagmentWithStatus();
    const bills = await this.bills.getData(this.customerView.getDocId(), billingAccountId, true);
    const debt = { billingAccountId, bills: bills.getInvoicesUnpaid(), amount: bills.getUnpaidTotalAmount() };
    if (debt.amount <= 0) return { debt, address: '' };
    const address = await this.psp.getData(debt, this.line?.phoneNumber ?? '', this.frameName, this.cms.css);
    if (!address || !isSafeAddress(address)) throw new Error('no form to pay in');
    return { debt, address };
  }

  /** The money has been taken whatever comes of this, so it never ends in a failure that invites another try. */
  private async setRecobro(segments: string[], debt: Debt): Promise<void> {
    const { cms } = this;
    const notRegistered: Notice = { kind: 'warning', title: 'Pago recibido', message: cms.literalPaidNotRegistered };
    await this.change.run({
      send: () =>
        this.psp.postData(segments, debt).then(
          () => true,
          () => false,
        ),
      waitText: cms.literalSpinner,
      onDone: () => {
        this.bills.cleanAllBillManagmentWithStatus();
        // Both tell whether arrears keep the customer from changing services.
        this.customerView.clean();
        this.segments.clean(this.customerView.getDocId());
        this.bus.publish(AppEvents.invoiceReload);
      },
      done: (isRegistered) =>
        isRegistered ? { title: cms.literalTitleOkPay, message: cms.literalSubtitleOkPay } : notRegistered,
      cutOff: notRegistered,
    });
  }

  private tellRefusal(): Promise<void> {
    const { literalTitleErrorPay: title, literalSubtitleErrorPay: message } = this.cms;
    return this.tellInTurn({ kind: 'error', title, message });
  }
}
