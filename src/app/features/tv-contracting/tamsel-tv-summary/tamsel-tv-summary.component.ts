import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { PriceComponent } from '@app/shell/price/price.component';
import { totalPriceOf, tvContractFlow } from '../contract-state/tv-contract-state.model';
import { isDiscountPromotionPermanent } from '../contract-state/tv-pack-item.model';
import { TvOrderLinesComponent } from '../pack-views/tv-order-lines.component';
import { TamselTvSummaryCmsModel } from './tamsel-tv-summary.cms-model';

/** The order so far, in a modal above a step of the wizard. */
@Component({
  selector: 'tamsel-tv-summary',
  imports: [IconComponent, PriceComponent, StepLostComponent, TvOrderLinesComponent, UnitsPipe],
  template: `
    @if (order) {
      <tv-order-lines
        [order]="order"
        [texts]="cms"
        [basicTitle]="cms.literalTitleBasicPacks"
        [extraTitle]="cms.literalTitleExtraPacks"
        [isExtraStruck]="isExtraStruck"
      >
        <div class="total">
          <button type="button" (click)="modals.closeAllModals()">
            {{ cms.literalTotalPrice }} <app-icon src="assets/icon/chevron-down.svg" label="Cerrar el resumen" />
          </button>
          <app-price
            size="l"
            [amount]="totalPriceOf(order)"
            [unit]="(cms.currencyCode | units) + cms.literalPerMonth"
          />
        </div>
      </tv-order-lines>
    } @else {
      <app-step-lost />
    }
  `,
  styles: `
    .total {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0 12px;
    }

    .total:not(:first-child) {
      padding-top: var(--space-s);
      border-top: 1px solid var(--line);
    }

    button {
      display: flex;
      min-height: var(--tap);
      align-items: center;
      gap: var(--space-xs);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TamselTvSummaryComponent {
  protected readonly cms = injectCmsModule(new TamselTvSummaryCmsModel());
  protected readonly modals = inject(ModalProvider);
  protected readonly order = injectFlow(tvContractFlow).record();
  protected readonly isExtraStruck = isDiscountPromotionPermanent;
  protected readonly totalPriceOf = totalPriceOf;
}
