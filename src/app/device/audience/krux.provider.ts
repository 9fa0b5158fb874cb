import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { AnalyticsCustomer } from '../analytics/analytics-customer';
import { AUDIENCE_CUSTOMER, AudienceCustomer } from './audience-customer';

const RUN_MARKER = 'kruxStorageKey';
/** The commercial consent. */
const requiredConsents = ['11'];

/**
 * Tells the audience platform of the signed-in customer, once in each run of the app. Of who has not consented it hears
 * nothing but that.
 */
@Injectable({ providedIn: 'root' })
export class KruxProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly customer = inject(AnalyticsCustomer);
  private readonly audienceCustomer = inject(AUDIENCE_CUSTOMER, { optional: true });
  private readonly logs = inject(LogsProvider);

  async setConsentsDMP(pageName: string): Promise<void> {
    try {
      if (sessionStorage.getItem(RUN_MARKER) !== null) return;
      sessionStorage.setItem(RUN_MARKER, 'true');
      const customer = await this.audienceCustomer?.();
      if (!customer) return;
      const consents = await customer.getConsents();
      if (!this.bridge.available) return;
      const accepted = consents.filter(({ id, status }) => requiredConsents.includes(id) && status === 'accepted');
      const hasConsented = accepted.length === requiredConsents.length;
      await this.bridge.call('KruxPlugin', 'sendRequests', [String(hasConsented)]);
      if (!hasConsented) return;
      const attributes = await this.readAttributes(customer);
      await this.bridge.call('KruxPlugin', 'trackPageView', [pageName, JSON.stringify(attributes)]);
      this.logs.debugLog('KruxProvider', 'setConsentsDMP OK');
    } catch (error) {
      this.logs.errorLog('KruxProvider', `setConsentsDMP KO: ${typeof error === 'string' ? error : ''}`);
    }
  }

  private async readAttributes(customer: AudienceCustomer): Promise<Record<string, string>> {
    const { id, type, mobileLines } = this.customer;
    const amount = await customer.getLastBillAmount().catch(() => 0);
    return {
      'user_info.liclog': id,
      'bvt_user_info.tipocliente': String(type),
      'bvt_user_info.lineasmovil': String(mobileLines),
      'bvt_user_info.importefactura': String(amount),
    };
  }
}
