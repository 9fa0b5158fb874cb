import { Injectable, inject } from '@angular/core';
import { AgreementConsentProvider } from '@app/domain/agreements/agreement-consent.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AudienceCustomer, Consent } from '@app/device/audience/audience-customer';
import { LoginProvider } from '@app/signin/login.provider';
import { LastBillProvider } from './last-bill.provider';
import { dashboardIsUp } from './moments';

/** What the audience platform hears of the customer who has just signed in. */
@Injectable({ providedIn: 'root' })
export class AudienceCustomerProvider implements AudienceCustomer {
  private readonly login = inject(LoginProvider);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly consents = inject(AgreementConsentProvider);
  private readonly lastBill = inject(LastBillProvider);

  async getConsents(): Promise<Consent[]> {
    await dashboardIsUp();
    if (!this.login.isUserLogged()) throw new Error('signed out');
    const documentType = this.customerView.getWzqIDtype();
    const documentId = this.customerView.getDocId();
    const answer = await this.consents.getData(this.customerView.getCustomerId(), documentType, documentId);
    return answer.Agreement.getAllAgreements();
  }

  getLastBillAmount(): Promise<number> {
    return this.lastBill.getAmount();
  }
}
