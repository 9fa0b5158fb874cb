import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';

/** Says which account a screen is about, to a customer who has several. Once the customer view is there. */
@Component({
  selector: 'account-name',
  template: `
    @if (hasSeveralAccounts) {
      <p>
        Cuenta <b>{{ id() }}</b>
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin: 0;
      padding-inline: var(--space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountNameComponent {
  readonly id = input.required<string>();
  protected readonly hasSeveralAccounts = inject(CustomerViewProvider).getBillingAccounts().length > 1;
}
