import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, signal } from '@angular/core';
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
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { isSafeAddress } from '@app/shell/native/system-browser';
import { Notice } from '@app/shell/overlays/alert-content';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { Debt, PspProvider } from '../psp/psp.provider';
import { CardPayment, beginPayment, findEarlierPayment, forgetPayment, rememberPayment } from './earlier-payments';
import { InvoicePaymentCmsModel } from './invoice-payment.cms-model';

/** Empty for a page of the provider's own origin, which the app may not read. */
function addressIn(frame: HTMLIFrameElement): string {
  try {
    return frame.contentWindow?.location.href ?? '';
  } catch {
    return '';
  }
}

interface PreparedPayment {
  readonly debt: Debt;
  /** Of the form. None with nothing to pay, and until the customer has read of an earlier payment. */
  readonly address: string;
  readonly earlier?: CardPayment;
}

/**
 * Pays all unpaid bills of an account in the provider's card form, and registers the payment with the backend. The app
 * can't see into the form: once the customer has been in it, their card may be charged whatever the app hears.
 */
@Component({
  selector: 'invoice-payment',
  imports: [AmountPipe, BlockFrameComponent, ModuleTitleComponent, WebFrameComponent],
  templateUrl: './invoice-payment.component.html',
  styleUrl: './invoice-payment.component.css',
  host: { '(window:blur)': 'onFocusLeaving()', '(document:visibilitychange)': 'rememberVisit()' },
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
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly underWay = inject(ChangesUnderWay);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The first page of the frame may name the result pages in its own address. */
  private firstPage?: string;
  /** The payment in the form on screen, once the customer has been in it. */
  private visit?: CardPayment;
  private endVisit?: () => void;
  private knowsOfEarlier = false;

  protected readonly frameName = 'iframeRef';
  protected readonly hasResult = signal(false);
  protected readonly payment = blockData(() => this.preparePayment(), { isEmpty: ({ debt }) => debt.amount <= 0 });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.leaveForm());
  }

  /** Some browsers tell of it before the frame has the focus. */
  protected onFocusLeaving(): void {
    setTimeout(() => {
      const { activeElement } = document;
      if (activeElement?.tagName === 'IFRAME' && this.element.contains(activeElement)) this.enterForm();
    });
  }

  /** Also when the app goes out of sight, from where it may not come back. */
  protected rememberVisit(): void {
    if (this.visit) rememberPayment(this.visit);
  }

  protected payAnyway(): void {
    this.knowsOfEarlier = true;
    void this.payment.restart();
  }

  protected async onLoadIframeContent(frame: HTMLIFrameElement, debt: Debt): Promise<void> {
    const address = addressIn(frame);
    this.firstPage ??= address;
    const result = address === this.firstPage ? undefined : this.cms.resultOf(address);
    if (!result || this.hasResult()) return;
    this.hasResult.set(true);
    const payment = this.visit ?? beginPayment(debt.bills);
    this.leaveForm();
    if (result.isPaid) {
      rememberPayment({ ...payment, isCharged: true });
      await this.setRecobro(result.segments, debt);
    } else {
      forgetPayment(payment);
      await this.tellRefusal();
    }
    await this.close();
  }

  private enterForm(): void {
    const prepared = this.payment.value();
    if (!prepared || this.visit || this.hasResult()) return;
    this.visit = beginPayment(prepared.debt.bills);
    this.rememberVisit();
    const {
      literalTitleLeave: title,
      literalLeave: message,
      literalButtonLeave: yes,
      literalButtonStay: no,
    } = this.cms;
    this.leaveQuestion.set({ title, message, yes, no });
    // The end of the session closes the form unasked, as while the customer approves the payment in their bank's app.
    const { literalTitleEarlier, literalEarlierBegun } = this.cms;
    void this.underWay.whileOpen(
      { kind: 'warning', title: literalTitleEarlier, message: literalEarlierBegun },
      new Promise<void>((resolve) => (this.endVisit = resolve)),
    );
  }

  private leaveForm(): void {
    this.rememberVisit();
    this.visit = undefined;
    this.endVisit?.();
    this.leaveQuestion.drop();
  }

  /** From bills read just now: kept ones may have been paid since. */
  private async preparePayment(): Promise<PreparedPayment> {
    const { id: billingAccountId } = await this.loadAccount();
    this.bills.cleanAllBillManagmentWithStatus();
    const bills = await this.bills.getData(this.customerView.getDocId(), billingAccountId, true);
    const debt = { billingAccountId, bills: bills.getInvoicesUnpaid(), amount: bills.getUnpaidTotalAmount() };
    if (Number.isNaN(debt.amount)) throw new Error('nobody says what remains to be paid');
    const earlier = findEarlierPayment(bills.customerBill);
    if (debt.amount <= 0 || (earlier && !this.knowsOfEarlier)) return { debt, address: '', earlier };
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
