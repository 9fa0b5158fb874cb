import { ChangeDetectionStrategy, Component } from '@angular/core';
import { InvoiceAmountComponent } from '../invoice-amount/invoice-amount.component';

/** The invoice box of the dashboard, which has no room for the coming bill. */
@Component({
  selector: 'invoice-amount-dashboard',
  imports: [InvoiceAmountComponent],
  template: `<invoice-amount [onlyLastBill]="true" />`,
  styles: `
    :host:has(invoice-amount:empty) {
      display: none;
    }

    invoice-amount {
      --bill-height: 213px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceAmountDashboardComponent {}
