/*
 * Lays out an order as read-only rows, from the order state and texts it is given. The packs are
 * grouped into titled sections, and each row passes its pack to the price component together with
 * the answer of its section's own strike rule. Shipping costs get a card of their own whenever
 * they are defined, so a fee of 0 is shown too. A later price, if there is one, closes the list.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { TvContractStateModel, laterPriceOf } from '../contract-state/tv-contract-state.model';
import { hasPromotion } from '../contract-state/tv-pack-item.model';
import { TvPackPriceComponent } from './tv-pack-price.component';

/**
 * Any object with these four strings fits, so a step can pass its module's model without a common
 * base class.
 */
interface TvOrderTexts {
  literalFeeEnroll: string;
  literalFeeDescription: string;
  currencyCode: string;
  /**
   * Joined directly to the currency, so a blank or slash wanted between the two has to be part of
   * this text.
   */
  literalPerMonth: string;
}

/** What has been chosen, line by line. What stands between its tags, the total, follows the packs in their card. */
@Component({
  selector: 'tv-order-lines',
  imports: [AmountPipe, TvPackPriceComponent, UnitsPipe],
  template: `
    @let currency = texts().currencyCode | units;
    @if (order().shippingCosts !== undefined) {
      <section class="card">
        <p class="fee">
          {{ texts().literalFeeEnroll }} <span>{{ order().shippingCosts | amount }}&nbsp;{{ currency }}</span>
        </p>
        <p class="soft">{{ texts().literalFeeDescription }}</p>
      </section>
    }
    <section class="card">
      @for (section of sections(); track $index) {
        <h3>{{ section.title }}</h3>
        <ul class="rows">
          @for (pack of section.packs; track pack.id) {
            <li>
              <span class="name">{{ pack.title }}</span>
              <tv-pack-price
                [pack]="pack"
                [unit]="currency + texts().literalPerMonth"
                [struck]="section.isStruck(pack)"
              />
            </li>
          }
        </ul>
      }
      <ng-content />
      @if (laterPriceOf(order(), currency + texts().literalPerMonth); as later) {
        <p class="soft later">{{ later }}</p>
      }
    </section>
  `,
  styles: `
    p {
      margin: 0;
    }

    .fee {
      display: flex;
      justify-content: space-between;
      gap: 12px;
      font-weight: 700;
    }

    .soft {
      margin-top: var(--space-xs);
      font-size: var(--text-s);
      line-height: 1.5;
    }

    .later {
      text-align: end;
    }

    h3 {
      margin: 0;
      color: var(--ink-soft);
      font-size: var(--text-s);
      font-weight: 600;
    }

    .rows + h3 {
      padding-top: var(--space-m);
      border-top: 1px solid var(--line);
    }

    li {
      padding-block: var(--space-s);
    }

    .name {
      font-weight: 600;
    }

    tv-pack-price {
      max-width: 60%;
      flex: none;
      text-align: end;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvOrderLinesComponent {
  readonly order = input.required<TvContractStateModel>();
  readonly texts = input.required<TvOrderTexts>();
  readonly basicTitle = input.required<string>();
  readonly extraTitle = input.required<string>();
  /** Which promotions strike an extra pack's price through; any does so with a basic pack's. */
  readonly isExtraStruck = input(hasPromotion);

  /**
   * A template reaches only members of its class, so the imported function is held here for it.
   */
  protected readonly laterPriceOf = laterPriceOf;
  /**
   * Each section carries its strike rule as a function, which the template calls pack by pack;
   * `isExtraStruck()` only reads that function from the input. Sections without packs are dropped,
   * so no title stands over an empty list: two basic packs and no extra ones leave one section.
   */
  protected readonly sections = computed(() =>
    [
      { title: this.basicTitle(), packs: this.order().basicPacks, isStruck: hasPromotion },
      { title: this.extraTitle(), packs: this.order().extraPacks, isStruck: this.isExtraStruck() },
    ].filter(({ packs }) => packs.length),
  );
}
