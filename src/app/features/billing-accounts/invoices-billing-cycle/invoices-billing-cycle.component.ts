import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { BilledAccount } from '@app/domain/bills/billed-account';
import { BillingCyclesCmsModel } from '../cycles/billing-cycles.cms-model';
import { CycleCardComponent } from '../cycles/cycle-card.component';

/** The cycle of the account whose bills are on screen; nothing where that isn't known. */
@Component({
  selector: 'invoices-billing-cycle',
  imports: [CycleCardComponent],
  template: `
    @if (cycle(); as current) {
      <app-cycle-card [cycle]="current" [label]="cms.title" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoicesBillingCycleComponent {
  protected readonly cms = injectCmsModule(new BillingCyclesCmsModel());
  private readonly customerView = inject(CustomerViewProvider);
  private readonly billed = inject(BilledAccount);
  private readonly accounts = blockData(
    async () => {
      await this.customerView.getData();
      return this.customerView.getBillingAccounts();
    },
    { onEntry: true, known: this.customerView.getBillingAccounts() },
  );

  protected readonly cycle = computed(() => {
    const account = this.accounts.value()?.find(({ id }) => id === this.billed.id());
    return this.cms.findCycle(account?.customerBillingCycleSpecification.name);
  });
}
