/*
 * Reads and saves the one consent for WhatsApp. A successful save leaves its value among the
 * shared navigation parameters under a key for the customer, and the next reading prefers that
 * value to the backend's status.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ConsentSegmentType } from '@app/domain/agreements/agreement-modify-consent.provider';
import { AgreementModel } from '@app/domain/agreements/agreement.model';
import { isUnanswered } from '@app/shell/http/refusal';
import { NavParam } from '@app/shell/navigation/nav-param';
import { CustomerConsentsProvider } from '../consents/customer-consents.provider';

const WHATSAPP_CONSENT = '19';

interface WhatsappConsent {
  agreement: AgreementModel;
  /** None while the consent is pending. */
  isGiven?: boolean;
}

/** The backend takes a while to tell a saved choice, so for the rest of the session that choice wins. */
@Injectable({ providedIn: 'root' })
export class WhatsappConsentProvider {
  private readonly consents = inject(CustomerConsentsProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly navigation = inject(NavigationProvider);

  async getConsent(): Promise<WhatsappConsent> {
    const consents = await this.consents.getConsents(() => ({ type: 'whatsapp' }));
    const agreement = consents.findAgreementById(WHATSAPP_CONSENT);
    // A missing consent is a failure and not a "no", so the caller's promise is rejected.
    if (!agreement) throw new Error('the answer lacks the consent');
    const saved = this.navigation.readSharedNavParams(this.savedKey());
    // A remembered false counts as well, since only a missing value falls through. Remembered
    // false with a pending agreement gives false; nothing remembered gives undefined while
    // pending, and the agreement's own answer otherwise.
    return { agreement, isGiven: saved ?? (agreement.isPending ? undefined : agreement.isAccepted) };
  }

  async updateConsentWhatsapp(value: boolean): Promise<void> {
    const consents = [{ id: WHATSAPP_CONSENT, value }];
    try {
      await this.consents.save({ consents, segment: ConsentSegmentType.WHATSAPP });
    } catch (failure) {
      // Then an earlier choice may be outdated too.
      if (isUnanswered(failure)) this.navigation.readSharedNavParams(this.savedKey(), true);
      // Thrown on so that the caller learns of the failure, and so that the value below is not
      // remembered.
      throw failure;
    }
    this.navigation.writeSharedNavParams(this.savedKey(), value);
  }

  /**
   * The customer's id is part of the key, so one customer's choice isn't taken for another's in
   * the same session.
   */
  private savedKey(): NavParam<boolean> {
    return `optionSelectedConsent_${this.customer.getCustomerId()}`;
  }
}
