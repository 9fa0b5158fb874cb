import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, untracked } from '@angular/core';
import { TickBoxComponent } from '@app/shell/form/tick-box.component';
import { ConsentItemViewModel } from '../consents/consent-tree';
import { MoreInfoLinkComponent } from '../consents/more-info-link.component';
import { YesNoComponent } from '../consents/yes-no.component';
import { PrivacyReviewCmsModel } from './privacy-review.cms-model';
import { PrivacyReviewViewModel } from './privacy-review.view-model';

/** One consent to answer with yes or no; a yes unfolds its options. */
@Component({
  selector: 'privacy-review-item',
  imports: [MoreInfoLinkComponent, TickBoxComponent, YesNoComponent],
  template: `
    <h2>{{ item().title }}</h2>
    <app-more-info-link [cms]="cms()" [consent]="item()" />
    <app-yes-no
      [attr.aria-label]="item().title"
      [yes]="cms().yes"
      [no]="cms().no"
      [answer]="review().draft.get(item())"
      (answered)="answer($event)"
    />
    @if (unfold() && options().length) {
      <ul class="boxes">
        @for (option of options(); track option.id) {
          <li>
            <app-tick-box
              [disabled]="!option.editable"
              [checked]="!!review().draft.get(option)"
              (checkedChange)="review().tick(item(), option, $event)"
            >
              {{ option.title }}
            </app-tick-box>
            <app-more-info-link [cms]="cms()" [consent]="option" />
          </li>
        }
      </ul>
    }
  `,
  styleUrl: '../consents/consent-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyReviewItemComponent {
  readonly item = input.required<ConsentItemViewModel>();
  readonly review = input.required<PrivacyReviewViewModel>();
  readonly cms = input.required<PrivacyReviewCmsModel>();

  protected readonly options = computed(() => this.item().options.filter(({ visible }) => visible));
  /** Unticking the last option turns the answer to no, but must not take the box from under the finger. */
  protected readonly unfold = linkedSignal(() => untracked(() => !!this.review().draft.get(this.item())));

  protected answer(isYes: boolean): void {
    this.review().answer(this.item(), isYes);
    this.unfold.set(isYes);
  }
}
