import { Injectable } from '@angular/core';

/** What the reports say of the customer. The customer's own layer writes it when it knows, and clears it at sign-out. */
@Injectable({ providedIn: 'root' })
export class AnalyticsCustomer {
  id = '';
  type = '';
  mobileLines = 0;

  clear(): void {
    this.id = '';
    this.type = '';
    this.mobileLines = 0;
  }
}
