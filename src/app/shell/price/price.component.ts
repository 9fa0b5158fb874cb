import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AmountInput, AmountPipe, readAmount } from '../format/amount.pipe';

export interface Price {
  amount: AmountInput;
  promotion?: AmountInput;
  unit?: string;
  note?: string;
  asWritten?: boolean;
}

/** What something costs. Under a promotion the usual price stands struck through before the one to pay. */
@Component({
  selector: 'app-price',
  imports: [AmountPipe],
  template: `
    @if (hasPromotion() || crossedOut()) {
      <s><span class="visually-hidden">Antes </span>{{ amount() | amount }}&nbsp;{{ unit() }}</s>
      <span class="visually-hidden">, ahora </span>
    }
    @if (hasPromotion() || !crossedOut()) {
      <span class="to-pay">
        <strong>{{ asWritten() ? toPay() : (toPay() | amount) }}</strong>&nbsp;{{ unit() }}
      </span>
    }
    @if (note()) {
      <span class="note">{{ note() }}</span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 var(--space-s);
      font-size: var(--text-s);
    }

    :host(.s) {
      flex-direction: column;
      align-items: flex-end;
    }

    s {
      color: var(--ink-soft);
      font-weight: 400;
      white-space: nowrap;
    }

    .to-pay {
      font-weight: 600;
      white-space: nowrap;
    }

    strong {
      font-size: var(--text-l);
      letter-spacing: -0.02em;
    }

    :host(.s) strong {
      font-size: var(--text-m);
    }

    :host(.l) strong {
      font-size: var(--text-xl);
    }

    .note {
      min-width: 100%;
      color: var(--good);
      font-weight: 600;
    }
  `,
  host: { '[class]': 'size()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PriceComponent {
  readonly amount = input.required<AmountInput>();
  /** The price under a promotion, where 0 is free. The catalogue says -1 for none. */
  readonly promotion = input<AmountInput>();
  readonly unit = input('€');
  /** What the promotion is: "Durante 3 meses". */
  readonly note = input('');
  /** For a price that an editor wrote as a text. */
  readonly asWritten = input<boolean>();
  /** For a promotion that is known only in words: the note stands in place of the price to pay. */
  readonly crossedOut = input(false);
  /** At the end of a row, in a text, or as the figure of a card. */
  readonly size = input<'s' | 'm' | 'l'>('m');

  protected readonly hasPromotion = computed(() => {
    const promotion = readAmount(this.promotion());
    return promotion >= 0 && promotion !== readAmount(this.amount());
  });
  protected readonly toPay = computed(() => (this.hasPromotion() ? this.promotion() : this.amount()));
}
