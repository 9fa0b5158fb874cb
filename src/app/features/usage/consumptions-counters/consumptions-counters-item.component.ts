import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DefaultCounterId } from '../usage-report/bucket-name';
import { injectUsageDetails } from '../usage-details';
import { ConsumptionCounterViewModel } from './consumption-counter.view-model';
import { widgetOf } from './counter-widgets/counter-widgets';
import { MegasDepositCounterComponent } from './counter-widgets/megas-deposit-counter.component';
import { UsageCircleComponent } from './counter-widgets/usage-circle.component';

/** One counter of the carousel, drawn by the widget that fits its id. */
@Component({
  selector: 'consumptions-counters-item',
  imports: [MegasDepositCounterComponent, UsageCircleComponent],
  template: `
    @if (isDeposit()) {
      <megas-deposit-counter [megasDepositCounter]="consumptionsCounter()" [phoneNumber]="phoneNumber()" />
    } @else if (face(); as face) {
      <usage-circle [face]="face" [loading]="loadingCounter()" (details)="goToUsageDetails()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsumptionsCountersItemComponent {
  readonly consumptionsCounter = input.required<ConsumptionCounterViewModel>();
  /** Of the line that the counters are about, which may not be the active one any more. */
  readonly phoneNumber = input.required<string>();
  /** The usage report is on its way. */
  readonly loadingCounter = input(false);

  private readonly details = injectUsageDetails();

  protected readonly isDeposit = computed(() => this.consumptionsCounter().cms.id === DefaultCounterId.DEFAULTDM);
  private readonly widget = computed(() => widgetOf(this.consumptionsCounter()));
  protected readonly face = computed(() => this.widget()?.face(this.consumptionsCounter()));

  protected goToUsageDetails(): void {
    const widget = this.widget();
    if (widget) this.details.chooseTab(widget.tab);
    if (!this.loadingCounter()) void this.details.open(this.consumptionsCounter().cms.cmsLinkToDetailedPage);
  }
}
