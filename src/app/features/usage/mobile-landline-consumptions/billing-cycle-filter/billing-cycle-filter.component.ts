import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { BillingPeriods, PeriodName } from '../../billing-periods.provider';

/**
 * The choice between the running billing period and the one before it. The form keeps its options apart
 * from those of another consumption page that is still on the stack.
 */
@Component({
  selector: 'billing-cycle-filter',
  template: `
    <form>
      <fieldset [disabled]="disableRadioButtons()">
        <legend>{{ literalFilterBy() }}</legend>
        @for (option of options(); track option.name) {
          <label>
            <input
              type="radio"
              name="period"
              [checked]="chosen() === option.name"
              (change)="periodChange.emit(option.name)"
            />
            {{ option.text }}
            <small>
              @if (option.period; as period) {
                <span>({{ period.formatBillingCycle(period.startDate) }} -</span>&ngsp;
                <span>{{ period.formatBillingCycle(period.endDate) }})</span>
              }
            </small>
          </label>
        }
      </fieldset>
    </form>
  `,
  styleUrl: './billing-cycle-filter.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BillingCycleFilterComponent {
  readonly literalFilterBy = input('');
  readonly literalCurrentPeriod = input('');
  readonly literalPreviousPeriod = input('');
  /** Empty until they are known. */
  readonly periods = input<Partial<BillingPeriods>>({});
  readonly chosen = input<PeriodName>('current');
  readonly disableRadioButtons = input(false);
  readonly periodChange = output<PeriodName>();

  protected readonly options = computed(() => {
    const { current, previous } = this.periods();
    return [
      { name: 'current' as const, text: this.literalCurrentPeriod(), period: current },
      { name: 'previous' as const, text: this.literalPreviousPeriod(), period: previous },
    ];
  });
}
