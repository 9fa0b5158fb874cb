import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectTellInTurn } from '@app/cms/block/turn';
import { WebFrameComponent } from '@app/cms/frame/web-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import {
  CardPayment,
  beginPayment,
  billsToPay,
  findEarlierPayment,
  forgetPayment,
} from '@app/domain/bills/earlier-payments';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import { OwedBills } from '@app/domain/bills/owed-bills';
import { injectScreenAccount } from '@app/domain/bills/screen-account';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { EndPointId, baseAddressOf } from '@app/shell/http/endpoints';
import { toFrameAddress } from '@app/shell/native/system-browser';
import { SessionState } from '@app/shell/session/session-state';
import { within } from '@app/shell/within';
import { Debt, PspProvider } from '../psp/psp.provider';
import { CardVisit } from './card-visit';
import { InvoicePaymentCmsModel } from './invoice-payment.cms-model';
import { PaymentRegister } from './payment-register';

/** After so long, somebody else may have paid the bills on screen. */
const OLD_AFTER = 2 * 60_000;
/** After so long, a form that nobody has touched has run out. */
const FORM_LASTS = 15 * 60_000;
/** Nobody fills in the card form in less. */
const FILLED_IN_AFTER = 3000;

/** Empty for a page of another origin, which the app may not read. */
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
  /** The account that is paid, where it isn't that of the line in view. */
  readonly otherAccount?: string;
}

/** Pays all unpaid bills of an account in the provider's card form, and registers the payment with the backend. */
@Component({
  selector: 'invoice-payment',
  imports: [AmountPipe, BlockFrameComponent, ModuleTitleComponent, WebFrameComponent],
  templateUrl: './invoice-payment.component.html',
  styleUrl: './invoice-payment.component.css',
  host: {
    '(window:blur)': 'onFocusLeaving()',
    '(document:visibilitychange)': 'onVisibilityChange()',
    '(window:message)': 'onMessage($event)',
  },
  providers: [CardVisit, PaymentRegister],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicePaymentComponent {
  protected readonly cms = injectCmsModule(new InvoicePaymentCmsModel());
  private readonly line = injectLine();
  private readonly loadAccount = injectScreenAccount();
  private readonly customerView = inject(CustomerViewProvider);
  private readonly owedBills = inject(OwedBills);
  private readonly psp = inject(PspProvider);
  private readonly register = inject(PaymentRegister);
  private readonly tellInTurn = injectTellInTurn();
  private readonly bus = inject(EventBus);
  private readonly session = inject(SessionState);
  private readonly close = injectClosePage();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The first page of the frame may name the result pages in its own address. */
  private firstPage?: string;
  /** When the customer last read of an earlier payment, and chose to pay all the same. */
  private warnedAt = 0;
  private billsReadAt = 0;
  private formAskedAt = 0;

  protected readonly visit = inject(CardVisit);
  protected readonly frameName = 'iframeRef';
  protected readonly hasResult = signal(false);
  protected readonly payment = blockData(() => this.preparePayment(), { isEmpty: ({ debt }) => debt.amount <= 0 });
  protected readonly nothingToPay = computed(() =>
    this.payment.value()?.debt.bills.some(({ isOpenCredit }) => !isOpenCredit)
      ? this.cms.literalCovered
      : this.cms.literalNothingToPay,
  );

  private get frame(): HTMLIFrameElement | null {
    return this.element.querySelector('iframe');
  }

  private get isInForm(): boolean {
    return !!this.frame && document.activeElement === this.frame;
  }

  /** Some browsers tell of it before the frame has the focus. */
  protected onFocusLeaving(): void {
    setTimeout(() => {
      if (this.isInForm) void this.enterForm();
    });
  }

  protected onVisibilityChange(): void {
    this.visit.remember();
    // Not from within the form: should the session have ended, the look would take the customer out of it.
    if (document.visibilityState === 'visible' && !this.visit.isOn) void this.lookAgain();
  }

  protected payAnyway(): void {
    this.warnedAt = Date.now();
    void this.prepareAgain();
  }

  protected onLoadIframeContent(frame: HTMLIFrameElement): void {
    const address = addressIn(frame);
    if (this.firstPage !== undefined) this.visit.goOn();
    this.firstPage ??= address;
    if (address !== this.firstPage) void this.takeResult(address);
  }

  /** The result page comes from the backend's origin. Where that isn't the app's own, it has to tell its address. */
  protected onMessage({ source, origin, data }: MessageEvent): void {
    const backend = new URL(baseAddressOf(EndPointId.MICROSERVICES), document.baseURI);
    if (source === this.frame?.contentWindow && origin === backend.origin && typeof data === 'string')
      void this.takeResult(data);
  }

  private async enterForm(): Promise<void> {
    const debt = this.payment.value()?.debt;
    if (!debt || this.visit.isOn || this.hasResult()) return;
    // It was begun in another window since.
    if (findEarlierPayment(debt.bills, this.warnedAt)) {
      await this.prepareAgain();
      // Another debt may have taken its place.
      if (this.payment.value()?.address) await this.tellPaidSince(this.cms.literalPaidSince);
      return;
    }
    await within(FILLED_IN_AFTER, this.lookAgain()).catch(() => undefined);
    // The look may have found the session at its end, which closes the page.
    if (this.isInForm && !this.visit.isOn && this.session.signedIn()) this.visit.begin(debt.bills, this.cms);
  }

  /** Whoever pays isn't held up: a look that fails says nothing, and a late one leaves them their form. */
  private async lookAgain(): Promise<void> {
    const { literalPaidSince, literalPaidSinceInForm } = this.cms;
    const prepared = this.payment.value();
    if (!prepared?.address || Date.now() - this.billsReadAt < OLD_AFTER) return;
    const bills = await this.readBills(prepared.debt.billingAccountId).catch(() => undefined);
    const isPaid = bills?.tellsOfPayment(prepared.debt.bills);
    const hasRunOut = bills && !this.visit.isOn && !this.isInForm && Date.now() - this.formAskedAt > FORM_LASTS;
    if ((!isPaid && !hasRunOut) || this.payment.value() !== prepared || this.hasResult()) return;
    if (this.visit.isOn) {
      this.bus.publish(AppEvents.invoiceReload);
      return this.tellPaidSince(literalPaidSinceInForm);
    }
    await this.prepareAgain();
    if (isPaid) await this.tellPaidSince(literalPaidSince);
  }

  private tellPaidSince(message: string): Promise<void> {
    return this.tellInTurn({ kind: 'warning', title: this.cms.literalTitlePaidSince, message });
  }

  /** The bills on screen may have been paid in another window. */
  private async prepareAgain(): Promise<void> {
    this.firstPage = undefined;
    await this.payment.restart();
    this.bus.publish(AppEvents.invoiceReload);
  }

  private async takeResult(address: string): Promise<void> {
    const debt = this.payment.value()?.debt;
    const result = this.cms.resultOf(address);
    if (!debt || !result || this.hasResult()) return;
    this.hasResult.set(true);
    const payment = this.visit.end() ?? beginPayment(debt.bills);
    if (result.isPaid) {
      await this.register.setRecobro(payment, result.segments, debt, this.cms);
    } else {
      forgetPayment(payment);
      await this.tellRefusal();
    }
    await this.close();
  }

  private async readBills(billingAccountId: string): Promise<CustomerBillRootModel> {
    const bills = await this.register.readBills(billingAccountId);
    this.billsReadAt = Date.now();
    return bills;
  }

  private async preparePayment(): Promise<PreparedPayment> {
    await this.customerView.getData();
    // The line in view may have no account, and another one a debt.
    const id = await this.loadAccount().then(
      (account) => account.id,
      (failure) => (this.customerView.getBillingAccounts().length ? '' : Promise.reject(failure)),
    );
    await this.register.registerLost([id, ...this.customerView.getBillingAccountsId()]).catch(() => undefined);
    const owed = await this.owedBills.toPay({ accountId: id, bills: await this.readBills(id) });
    const [billingAccountId, bills] = [owed.accountId, billsToPay(owed.bills)];
    const debt = { billingAccountId, bills: bills.getInvoicesUnpaid(), amount: bills.getUnpaidTotalAmount() };
    if (Number.isNaN(debt.amount)) throw new Error('nobody says what remains to be paid');
    const earlier = findEarlierPayment(bills.customerBill, this.warnedAt);
    if (debt.amount <= 0 || earlier) return { debt, address: '', earlier };
    this.formAskedAt = Date.now();
    const address = await this.psp.getData(debt, this.line?.phoneNumber ?? '', this.frameName, this.cms.css);
    if (!address || !toFrameAddress(address)) throw new Error('no form to pay in');
    return { debt, address, otherAccount: billingAccountId === id ? '' : billingAccountId };
  }

  private tellRefusal(): Promise<void> {
    const { literalTitleErrorPay: title, literalSubtitleErrorPay: message } = this.cms;
    return this.tellInTurn({ kind: 'error', title, message });
  }
}
