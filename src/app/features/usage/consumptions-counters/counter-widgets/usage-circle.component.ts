import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RingComponent } from '@app/shell/ring/ring.component';

/** What a counter shows in its circle and under it. */
export interface CounterFace {
  /** What is used and granted: the ring fills by their quotient. Without them there is no ring. */
  used?: number;
  max?: number;
  color?: string;
  /** A filled disc, for what has no limit. */
  disc?: boolean;
  amount?: string;
  unit?: string;
  /** Takes the place of the amount. */
  image?: string;
  title: string;
  subtitle?: string;
}

@Component({
  selector: 'usage-circle',
  imports: [RingComponent],
  templateUrl: './usage-circle.component.html',
  styleUrl: './usage-circle.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsageCircleComponent {
  readonly face = input.required<CounterFace>();
  readonly loading = input(false);
  /** The customer wants to see what is behind the counter. */
  readonly details = output<void>();
}
