/*
 * Passes the amount to the shared price component when isPrice accepts it, and otherwise falls
 * back to the promotion text alone, where unit and size play no part.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AmountInput } from '@app/shell/format/amount.pipe';
import { PriceComponent } from '@app/shell/price/price.component';
import { isPrice } from './contracted-tv-channel.model';

/** The price of a channel on offer, whose promotion comes in words. Without a price it shows no figure. */
@Component({
  selector: 'app-tv-price',
  imports: [PriceComponent],
  template: `
    @if (isPrice(price())) {
      <app-price
        [amount]="price()"
        [unit]="unit()"
        [note]="promotion()"
        [crossedOut]="crossedOutPrice() && !!promotion()"
        [size]="size()"
      />
    } @else {
      {{ promotion() }}
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvPriceComponent {
  readonly price = input.required<AmountInput>();
  readonly unit = input.required<string>();
  readonly promotion = input('');
  /**
   * Takes effect only beside a promotion text: with an empty promotion the template passes false.
   */
  readonly crossedOutPrice = input(false);
  readonly size = input<'m' | 'l'>('m');
  /**
   * Held as a member because the template can't reach an imported function.
   */
  protected readonly isPrice = isPrice;
}
