/*
 * Shows one pack's price with its unit, and below it the promotion's name if there is one. Whether
 * the price is struck through is the parent's decision and is not derived from the pack, so a
 * promotion can also stand below a price that is not struck. The hidden words before a struck
 * price tell screen readers what the line through it means.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { TvPackPrices } from '../contract-state/tv-pack-item.model';

/** A pack's regular price, and its promotion by name: the name tells what is paid and for how long. */
@Component({
  selector: 'tv-pack-price',
  imports: [AmountPipe],
  template: `
    @if (struck()) {
      <s><span class="visually-hidden">Sin promoción, </span>{{ pack().price | amount }}&nbsp;{{ unit() }}</s>
    } @else {
      <span class="price">
        <strong>{{ pack().price | amount }}</strong>&nbsp;{{ unit() }}
      </span>
    }
    @if (pack().promotion) {
      <div class="promotion">{{ pack().promotion }}</div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      font-size: var(--text-s);
      font-weight: 600;
      line-height: 1.4;
    }

    s {
      color: var(--ink-soft);
      font-weight: 400;
    }

    s,
    .price {
      white-space: nowrap;
    }

    strong {
      font-size: var(--text-m);
    }

    .promotion {
      color: var(--good);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvPackPriceComponent {
  readonly pack = input.required<TvPackPrices>();
  /**
   * Follows the amount after a non-breaking blank, so it needs none of its own.
   */
  readonly unit = input.required<string>();
  readonly struck = input(false);
}
