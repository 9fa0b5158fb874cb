import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PlanDescriptionFontStyle, PlanDescriptionModel, PlanDescriptionTypes } from './plan-description.model';

/** What a plan includes, one thing in each row. It is made of spans, so that it may stand inside a button. */
@Component({
  selector: 'my-plan-descriptions',
  template: `
    @for (description of planDescriptions(); track $index) {
      <span class="description" [class.tv]="description.planType === tv">
        @if (description.planType === tv && image()) {
          <img alt="" [src]="image()" />
        }
        {{ description.planValue }}.
      </span>
    }
    @if (newShowDetails()) {
      <button type="button" class="text-link" (click)="goTo.emit()">{{ newShowDetails() }}</button>
    }
  `,
  styleUrl: './my-plan-descriptions.component.css',
  host: { '[attr.data-weight]': 'fontStyle()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyPlanDescriptionsComponent {
  readonly planDescriptions = input<readonly PlanDescriptionModel[]>();
  /** The address of an icon for the rows of channels. */
  readonly image = input('');
  readonly fontStyle = input(PlanDescriptionFontStyle.NORMAL);
  /** The text of a link under the rows. */
  readonly newShowDetails = input('');
  readonly goTo = output();

  protected readonly tv = PlanDescriptionTypes.PLAN_TV;
}
