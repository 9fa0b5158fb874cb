import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectOwnSharingState } from '../line-states/own-sharing-state';
import { ShareGigasButtonCmsModel } from './share-gigas-button.cms-model';

/** Begins a share, while the line takes part in data sharing. */
@Component({
  selector: 'share-gigas-button',
  template: `
    @if (sharing) {
      <button
        class="button"
        type="button"
        [class.secondary]="secondary() && isOn()"
        [disabled]="!isOn()"
        (click)="openLink(cms.url)"
      >
        {{ cms.buttonTitle }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareGigasButtonComponent {
  readonly secondary = input(false);
  protected readonly cms = injectCmsModule(new ShareGigasButtonCmsModel());
  protected readonly sharing = injectOwnSharingState();
  protected readonly isOn = computed(() => !!this.sharing?.value()?.isOn);
  protected readonly openLink = injectOpenLink();
}
