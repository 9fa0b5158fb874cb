import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { UnitsPipe } from '@app/shell/format/units.pipe';
import { ConsumptionType } from '@app/shell/navigation/shared-nav-params';
import { BillingPeriodsProvider } from '../billing-periods.provider';
import { DetailedUsageProvider } from '../detailed-usage/detailed-usage.provider';
import { DetailedUsageTrafficType } from '../detailed-usage/usage-markers';
import { injectUsageDetails } from '../usage-details';
import { ExtraAmountCmsModel } from './extra-amount.cms-model';
import { createExtraAmountSections } from './extra-amount.view-model';

/** What the active line has spent beyond its plan in the running billing period, one by one. */
@Component({
  selector: 'extra-amount',
  imports: [AmountPipe, BlockFrameComponent, FoldingCardComponent, StepLostComponent],
  templateUrl: './extra-amount.component.html',
  styleUrl: './extra-amount.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExtraAmountComponent {
  private readonly periods = inject(BillingPeriodsProvider);
  private readonly detailedUsage = inject(DetailedUsageProvider);
  private readonly details = injectUsageDetails();

  protected readonly line = injectLine();
  protected readonly cms = injectCmsModule(new ExtraAmountCmsModel());
  protected readonly currency = new UnitsPipe().transform(this.cms.currencyCode);
  protected readonly usage = blockData(() => this.getDetailedUsage(), { rereadAfter: 'absences' });
  protected readonly sections = computed(() => {
    const usage = this.usage.value();
    return usage ? createExtraAmountSections(usage, this.cms) : [];
  });
  protected readonly total = computed(() => {
    const usage = this.usage.value();
    return usage ? this.detailedUsage.getExtraAmount(usage) : 0;
  });

  protected goToUsageDetails(): void {
    this.details.chooseTab(ConsumptionType.data);
    void this.details.open(this.cms.cmsLinkToDetailedPage);
  }

  private async getDetailedUsage() {
    if (!this.line) return undefined;
    const { profile, phoneNumber, service } = this.line;
    const { current } = await this.periods.getBillingPeriods(service);
    return this.detailedUsage.getData(profile, phoneNumber, current, DetailedUsageTrafficType.WITH_COST);
  }
}
