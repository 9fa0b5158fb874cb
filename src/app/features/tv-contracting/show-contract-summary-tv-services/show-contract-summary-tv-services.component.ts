import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { PriceComponent } from '@app/shell/price/price.component';
import { TvContractStateModel, totalPriceOf } from '../contract-state/tv-contract-state.model';
import { ContractTvServiceCmsModel } from '../contract-tamsel-tv-service/contract-tv-service.cms-model';
import { TvOrderLinesComponent } from '../pack-views/tv-order-lines.component';

/** Sums up a TV contract that the customer is about to sign. */
@Component({
  selector: 'show-contract-summary-tv-services',
  imports: [PriceComponent, TvOrderLinesComponent, UnitsPipe],
  template: `
    @let cms = cmsModel();
    @let order = tamselTvServiceModel();
    <tv-order-lines
      [order]="order"
      [texts]="cms"
      [basicTitle]="cms.literalBasicPacks"
      [extraTitle]="cms.literalExtraPacks"
    >
      <p class="total">
        {{ cms.literalTotalPrice }}
        <app-price size="l" [amount]="totalPrice()" [unit]="(cms.currencyCode | units) + cms.literalPerMonth" />
      </p>
    </tv-order-lines>
    @if (!order.isTvBv) {
      <section class="card">
        <h3>{{ cms.literalAddress }}</h3>
        <strong>{{ cms.literalCourierDelivery }}</strong>
        <address>{{ order.deliveryDirection }}</address>
      </section>
    }
  `,
  styles: `
    .total {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 12px;
      margin: 0;
      padding-top: var(--space-m);
      border-top: 1px solid var(--line);
      font-weight: 700;
    }

    h3 {
      margin: 0 0 var(--space-s);
      color: var(--ink-soft);
      font-size: var(--text-s);
      font-weight: 600;
    }

    address {
      font-size: var(--text-s);
      font-style: normal;
      line-height: 1.5;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowContractSummaryTvServicesComponent {
  readonly cmsModel = input.required<ContractTvServiceCmsModel>();
  readonly tamselTvServiceModel = input.required<TvContractStateModel>();

  protected readonly totalPrice = computed(() => totalPriceOf(this.tamselTvServiceModel()));
}
