import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { EuroAmountPipe } from './euro-amount.pipe';

/** An amount of the comparison, its sign set like that of every other price. */
@Component({
  selector: 'app-compared-amount',
  imports: [EuroAmountPipe],
  template: `
    @let written = amount() | euroAmount;
    <span>{{ written.replace('€', '') }}</span>
    @if (written.includes('€')) {
      <span class="euro">€</span>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComparedAmountComponent {
  readonly amount = input.required<string>();
}
