import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, input, output, signal } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { injectOpenPlanDetail } from '@app/domain/products/line-plan/open-plan-detail';
import { ProductOfferingRatesGetDataProvider } from '@app/domain/products/rates/product-offering-rates.provider';
import { IconComponent } from '@app/shell/icon/icon.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { NewPlan } from '../rates/new-plan.model';
import { ShowContractSummaryComponent } from '../show-contract-summary/show-contract-summary.component';
import { RateConfirmationCmsModel } from './rate-confirmation.cms-model';

/** What a confirmation tells besides the new plan. */
export interface RateInformation {
  readonly heading: string;
  /** The editors' HTML; what they left empty is left out. */
  readonly points: readonly string[];
  readonly sheets: readonly { readonly text: string; readonly productId: string }[];
}

/** The screen of both confirmations. It has no button until it is known what the change would cost in penalties. */
@Component({
  selector: 'rate-confirmation',
  imports: [
    AcceptConditionsComponent,
    AlertWarningNewComponent,
    BlockFrameComponent,
    IconComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    ShowContractSummaryComponent,
    StepFrameComponent,
  ],
  templateUrl: './rate-confirmation.component.html',
  styleUrl: './rate-confirmation.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateConfirmationComponent {
  readonly cms = input.required<RateConfirmationCmsModel>();
  readonly plan = input.required<NewPlan>();
  /** As HTML. */
  readonly warnings = input.required<BlockData<string[]>>();
  readonly information = input.required<RateInformation>();
  readonly locked = input(false);
  readonly contract = output();

  protected readonly openPlanDetail = injectOpenPlanDetail();
  protected readonly checked = signal(false);
  protected readonly warning = computed(() => this.warnings().value()?.join('<br />') ?? '');
  protected readonly points = computed(() =>
    [...this.information().points, this.cms().paragraph2, this.cms().paragraph3].filter(Boolean),
  );
  protected readonly sentence = computed(() => {
    const cms = this.cms();
    return [
      cms.legalCardPart1,
      cms.cmsLinkCondicionesLegales,
      cms.legalCardPart2,
      cms.cmsLinkDesistimiento,
      cms.legalCardPart3,
    ];
  });

  constructor() {
    const rates = inject(ProductOfferingRatesGetDataProvider);
    inject(DestroyRef).onDestroy(() => rates.cleanAll());
  }
}
