import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { PlannedLowCancellationComponent } from '@app/domain/interactions/planned-low-cancellation/planned-low-cancellation.component';
import { injectBonusSwitch } from '@app/domain/products/bonus-100/bonus-switch';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { injectOpenPlanDetail } from '@app/domain/products/line-plan/open-plan-detail';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { IconComponent } from '@app/shell/icon/icon.component';
import { PriceComponent } from '@app/shell/price/price.component';
import { MyPlansCmsModel } from './my-plans.cms-model';

/** What the active line has and costs, whether it is about to end, and the switch of its 100 MB bonus. */
@Component({
  selector: 'my-plans',
  imports: [
    BlockFrameComponent,
    IconComponent,
    ModuleTitleComponent,
    MyPlanDescriptionsComponent,
    PlannedLowCancellationComponent,
    PriceComponent,
    SwitchComponent,
  ],
  templateUrl: './my-plans.component.html',
  styleUrl: './my-plans.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyPlansComponent {
  protected readonly cms = injectCmsModule(new MyPlansCmsModel());
  private readonly line = injectLine();
  private readonly plans = inject(LinePlanProvider);

  protected readonly plan = blockData(
    async () => {
      await this.plans.getData();
      return this.line && this.plans.getPlan(this.line.service);
    },
    {
      onEntry: true,
      known: this.line && this.plans.isKnown() ? this.plans.getPlan(this.line.service) : undefined,
    },
  );
  protected readonly bonusSwitch = injectBonusSwitch(this.cms);
  protected readonly openPlanDetail = injectOpenPlanDetail();
}
