import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PriceComponent } from '@app/shell/price/price.component';
import { PlanCardComponent } from '../plan-card/plan-card.component';
import { NewPlan } from '../rates/new-plan.model';
import { ContractSummaryCmsModel } from './contract-summary.cms-model';

/** What the customer will have after a change of tariff, and what it will cost. */
@Component({
  selector: 'show-contract-summary',
  imports: [PlanCardComponent, PriceComponent],
  template: `
    <plan-card [cms]="cms()" [heading]="heading()" [lines]="plan().lines">
      <p class="total">
        <span>{{ cms().literalTotalMonth }}</span>
        <app-price
          size="l"
          [amount]="plan().price"
          [unit]="cms().literalCurrency + cms().literalMonth"
          [asWritten]="typeof plan().price === 'string'"
        />
      </p>
      <small class="soft">{{ cms().literalTaxRate }}</small>
    </plan-card>
  `,
  styles: `
    :host {
      display: block;
    }

    .total {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 12px;
      margin: 0;
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowContractSummaryComponent {
  readonly cms = input.required<ContractSummaryCmsModel>();
  readonly plan = input.required<NewPlan>();
  readonly heading = input('');
}
