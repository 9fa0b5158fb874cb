import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { PlanLine } from '../rates/new-plan.model';
import { PlanCardCmsModel } from './plan-card.cms-model';

/** The lines of a plan, side by side. What stands between its tags, such as the price, follows them. */
@Component({
  selector: 'plan-card',
  imports: [ModuleTitleComponent, PhoneNumberPipe],
  template: `
    @if (heading()) {
      <module-title [title]="heading()" />
    }
    <ul role="list">
      @for (line of lines(); track $index) {
        @let isLandline = line.kind === 'landline';
        <li>
          @if ((isLandline ? cms().iconLandline : cms().iconMobile).url; as icon) {
            <img alt="" [src]="icon" />
          }
          <div>
            <p class="soft">
              {{
                line.phoneNumber
                  ? (line.phoneNumber | phoneNumber)
                  : isLandline
                    ? cms().literalLandline
                    : cms().literalMobile
              }}
            </p>
            @for (value of line.values; track $index) {
              <p [class.main]="$first" [class.changing]="$first && line.isChanging">{{ value }}</p>
            }
          </div>
        </li>
      }
    </ul>
    <div class="foot"><ng-content /></div>
  `,
  styleUrl: './plan-card.component.css',
  host: { class: 'stack', '[class.card]': '!flat()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanCardComponent {
  readonly cms = input.required<PlanCardCmsModel>();
  readonly heading = input('');
  readonly lines = input.required<readonly PlanLine[]>();
  /** Part of another card. */
  readonly flat = input(false);
}
