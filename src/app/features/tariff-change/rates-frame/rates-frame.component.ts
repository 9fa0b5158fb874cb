import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { RateSelectorCmsModel } from './rate-selector.cms-model';
import { RatesData, refusalOf } from './rates-data';

/** The frame of a list of rates. A refusal is an answer and not a failure: it has no "try again". */
@Component({
  selector: 'rates-frame',
  imports: [BlockFrameComponent, ResultPanelComponent],
  template: `
    @if (refusal(); as text) {
      <app-result-panel kind="warning" [heading]="cms().literalErrorTitle" [image]="cms().errorImage.url">
        <p>{{ text }}</p>
      </app-result-panel>
    } @else {
      <app-block-frame
        [data]="data()"
        [loadingText]="loadingText() || cms().literalDataLoading"
        [errorText]="cms().errorText"
        [errorPicture]="cms().errorImage"
      >
        <ng-content />
      </app-block-frame>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatesFrameComponent {
  readonly data = input.required<RatesData<unknown>>();
  readonly cms = input.required<RateSelectorCmsModel>();
  readonly loadingText = input('');

  protected readonly refusal = computed(() =>
    this.data().state() === 'error' ? refusalOf(this.data().failure(), this.cms()) : undefined,
  );
}
