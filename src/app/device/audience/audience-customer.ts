import { InjectionToken } from '@angular/core';
import { LateService } from '@app/shell/late-service';

export interface Consent {
  id: string;
  /** "accepted", "non accepted" or "pending". */
  status: string;
}

/** What the audience report asks of the signed-in customer's own services. */
export interface AudienceCustomer {
  getConsents(): Promise<Consent[]>;
  /** The amount due of the active line's last invoice, 0 when there is none. */
  getLastBillAmount(): Promise<number>;
}

export const AUDIENCE_CUSTOMER = new InjectionToken<LateService<AudienceCustomer>>('AudienceCustomer');
