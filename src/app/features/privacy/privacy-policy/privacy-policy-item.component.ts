import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { ConsentItemViewModel } from '../consents/consent-tree';
import { MoreInfoLinkComponent } from '../consents/more-info-link.component';
import { PrivacyPolicyCmsModel } from './privacy-policy.cms-model';
import { PrivacyPolicyViewModel } from './privacy-policy.view-model';

/** The switch of one consent, and below it those of its options. */
@Component({
  selector: 'privacy-policy-item',
  imports: [MoreInfoLinkComponent, SwitchComponent],
  template: `
    <app-switch
      class="main"
      [label]="item().title"
      [checked]="!!settings().draft.get(item())"
      (checkedChange)="settings().switchItem(item(), $event)"
    />
    <app-more-info-link [cms]="cms()" [consent]="item()" />
    @if (options().length) {
      <ul class="switches">
        @for (option of options(); track option.id) {
          <li>
            <app-switch
              [label]="option.title"
              [disabled]="!option.editable"
              [checked]="!!settings().draft.get(option)"
              (checkedChange)="settings().switchOption(item(), option, $event)"
            />
            <app-more-info-link [cms]="cms()" [consent]="option" />
          </li>
        }
      </ul>
    }
  `,
  styleUrl: '../consents/consent-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyItemComponent {
  readonly item = input.required<ConsentItemViewModel>();
  readonly settings = input.required<PrivacyPolicyViewModel>();
  readonly cms = input.required<PrivacyPolicyCmsModel>();

  protected readonly options = computed(() => this.settings().shownOptionsOf(this.item()));
}
