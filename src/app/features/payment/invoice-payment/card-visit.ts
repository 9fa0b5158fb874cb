import { DestroyRef, Injectable, inject } from '@angular/core';
import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { CardPayment, beginPayment, rememberPayment } from '@app/domain/bills/earlier-payments';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { InvoicePaymentCmsModel } from './invoice-payment.cms-model';

/**
 * The customer's visit to the card form, which the app can't see into: from their first touch until the result, their
 * card may be charged whatever the app hears.
 */
@Injectable()
export class CardVisit {
  private readonly leaveQuestion = inject(LeaveQuestion);
  private readonly underWay = inject(ChangesUnderWay);
  private payment?: CardPayment;
  private closeNotice?: () => void;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.end());
  }

  get isOn(): boolean {
    return !!this.payment;
  }

  begin(bills: readonly CustomerBillModel[], cms: InvoicePaymentCmsModel): void {
    this.payment = beginPayment(bills);
    this.remember();
    this.leaveQuestion.set({
      title: cms.literalTitleLeave,
      message: cms.literalLeave,
      yes: cms.literalButtonLeave,
      no: cms.literalButtonStay,
    });
    // The end of the session closes the form unasked, as while the customer approves the payment in their bank's app.
    void this.underWay.whileOpen(
      { kind: 'warning', title: cms.literalTitleEarlier, message: cms.literalEarlierBegun },
      new Promise<void>((resolve) => (this.closeNotice = resolve)),
    );
  }

  /** The form has shown another page. */
  goOn(): void {
    this.payment &&= { ...this.payment, hasGoneOn: true };
    this.remember();
  }

  /** Also as the app goes out of sight, from where it may not come back. */
  remember(): void {
    if (this.payment) rememberPayment(this.payment);
  }

  /** Gives the payment that it was about, if the customer has been in the form. */
  end(): CardPayment | undefined {
    const { payment } = this;
    this.remember();
    this.payment = undefined;
    this.closeNotice?.();
    this.leaveQuestion.drop();
    return payment;
  }
}
