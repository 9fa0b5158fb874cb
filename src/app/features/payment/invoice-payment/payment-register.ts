import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { MassiveProfileDataProvider } from '@app/customer/segments/massive-profile.data-provider';
import { CustomerBillManagementProvider } from '@app/domain/bills/customer-bill-management.provider';
import { CustomerBillRootModel } from '@app/domain/bills/customer-bill.model';
import {
  CardPayment,
  claimRegistration,
  findUnregistered,
  rememberPayment,
  settlePayment,
} from '@app/domain/bills/earlier-payments';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { Notice } from '@app/shell/overlays/alert-content';
import { Debt, PspProvider, withoutCard } from '../psp/psp.provider';
import { InvoicePaymentCmsModel } from './invoice-payment.cms-model';

/** Tells the backend of what a card has paid: it hears of it from the app alone. */
@Injectable()
export class PaymentRegister {
  private readonly customerView = inject(CustomerViewProvider);
  private readonly bills = inject(CustomerBillManagementProvider);
  private readonly segments = inject(MassiveProfileDataProvider);
  private readonly psp = inject(PspProvider);
  private readonly bus = inject(EventBus);
  private readonly change = injectChange({ once: true });

  /** Just now: kept ones may have been paid since. */
  readBills(billingAccountId: string): Promise<CustomerBillRootModel> {
    this.bills.cleanAllBillManagmentWithStatus();
    return this.bills.getData(this.customerView.getDocId(), billingAccountId, true);
  }

  /** The money has been taken whatever comes of this, so it never ends in a failure that invites another try. */
  async setRecobro(payment: CardPayment, segments: string[], debt: Debt, cms: InvoicePaymentCmsModel): Promise<void> {
    const { billingAccountId: accountId, amount } = debt;
    const registration = { accountId, amount, segments: withoutCard(segments), sentAt: Date.now() };
    const charged = { ...payment, isCharged: true, registration };
    rememberPayment(charged);
    const notRegistered: Notice = { kind: 'warning', title: 'Pago recibido', message: cms.literalPaidNotRegistered };
    await this.change.run({
      send: () => this.register(segments, debt, charged),
      waitText: cms.literalSpinner,
      onDone: () => this.forgetDebts(),
      done: (isRegistered) =>
        isRegistered ? { title: cms.literalTitleOkPay, message: cms.literalSubtitleOkPay } : notRegistered,
      cutOff: notRegistered,
    });
  }

  /** What was charged here without the backend's hearing of it, and is still owed there to the cent, is told again. */
  async registerLost(accountIds: readonly string[]): Promise<void> {
    for (const payment of findUnregistered()) {
      const { accountId: billingAccountId, amount, segments } = payment.registration;
      if (!accountIds.includes(billingAccountId)) continue;
      const all = await this.readBills(billingAccountId);
      const bills = all.without(all.customerBill.map(({ id }) => id).filter((id) => !payment.bills.includes(id)));
      if (bills.getUnpaidTotalAmount() !== amount || !claimRegistration(payment)) continue;
      await this.register(segments, { billingAccountId, bills: bills.getInvoicesUnpaid(), amount }, payment);
      this.forgetDebts();
    }
  }

  private register(segments: string[], debt: Debt, payment: CardPayment): Promise<boolean> {
    return this.psp.postData(segments, debt).then(
      () => {
        settlePayment(payment);
        return true;
      },
      () => false,
    );
  }

  private forgetDebts(): void {
    this.bills.cleanAllBillManagmentWithStatus();
    // Both tell whether arrears keep the customer from changing services.
    this.customerView.clean();
    this.segments.clean(this.customerView.getDocId());
    this.bus.publish(AppEvents.invoiceReload);
  }
}
