import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/**
 * A ring that fills by `value` out of `max`, 7rem wide unless `--ring-size` says otherwise. What stands between its
 * tags is shown inside and says the same in words: a `strong` figure over a `small` unit.
 */
@Component({
  selector: 'app-ring',
  template: `
    <svg viewBox="0 0 112 112" aria-hidden="true">
      <circle class="track" cx="56" cy="56" r="50" [class.disc]="disc()" />
      @if (share()) {
        <circle
          class="used"
          cx="56"
          cy="56"
          r="50"
          pathLength="1"
          transform="rotate(90 56 56)"
          [style.stroke]="color()"
          [style.stroke-dasharray]="share() + ' 1'"
        />
      }
    </svg>
    <span class="inside"><ng-content /></span>
  `,
  styleUrl: './ring.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RingComponent {
  readonly value = input<number>();
  readonly max = input<number>();
  /** The brand's own if none is given. */
  readonly color = input<string>();
  /** A filled disc, for what has no limit. */
  readonly disc = input(false);

  protected readonly share = computed(() => {
    const [value, max] = [this.value(), this.max()];
    return value && max ? Math.min(Math.max(value / max, 0), 1) : 0;
  });
}
