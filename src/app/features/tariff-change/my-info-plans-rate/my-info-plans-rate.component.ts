import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOpenPlanDetail } from '@app/domain/products/line-plan/open-plan-detail';
import { LinePlan } from '@app/domain/products/line-plan/line-plan.provider';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import { MyPlanBoxCmsModel } from '../my-plan-box/my-plan-box.cms-model';

/** A plan in short: its name, what it includes and the way to its sheet. */
@Component({
  selector: 'my-info-plans-rate',
  imports: [MyPlanDescriptionsComponent],
  template: `
    <h2 class="card-title">
      <small class="soft">{{ cms().literalMyRate }}</small>
      {{ plan().name }}
    </h2>
    <my-plan-descriptions
      [planDescriptions]="plan().descriptions"
      [newShowDetails]="cms().literalViewDetails"
      (goTo)="openPlanDetail(cms().cmsLinkMyPlan, plan().sheetId)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-s) var(--space-m);
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 12rem), 1fr));
    }

    small {
      display: block;
      font-size: var(--text-s);
      font-weight: 400;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyInfoPlansRateComponent {
  readonly cms = input.required<MyPlanBoxCmsModel>();
  readonly plan = input.required<LinePlan>();

  protected readonly openPlanDetail = injectOpenPlanDetail();
}
