import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectPage } from '@app/cms/block/block';
import { BlockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { MyInfoPlansRateComponent } from '../my-info-plans-rate/my-info-plans-rate.component';
import { MyPlanBoxCmsModel } from './my-plan-box.cms-model';
import { RateChangeOffer } from './rate-change-offer';

/**
 * A line's plan above the link to change it. On a page that shows the plan already the editors leave out its texts,
 * and only the link is drawn; without a picture the link is a row.
 */
@Component({
  selector: 'my-plan-box',
  imports: [BlockFrameComponent, CmsPillComponent, MyInfoPlansRateComponent],
  template: `
    @if (showsPlan()) {
      <app-block-frame [data]="offer()" [errorText]="cms().literalMicroError">
        @if (offer().value()?.plan; as plan) {
          <my-info-plans-rate [cms]="cms()" [plan]="plan" />
        }
      </app-block-frame>
    }
    @if (offer().value()?.link; as link) {
      @if (image().url) {
        <button type="button" (click)="goToLink()">
          <img [src]="image().url" [alt]="image().alternativeText || link.title" />
        </button>
      } @else {
        <module-link class="card" [cmsModuleInput]="link" [doClick]="goToLink" />
      }
    }
  `,
  styles: `
    button {
      overflow: hidden;
      border-radius: var(--radius-l);
    }

    img {
      display: block;
      width: 100%;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyPlanBoxComponent {
  readonly cms = input.required<MyPlanBoxCmsModel>();
  readonly offer = input.required<BlockData<RateChangeOffer>>();
  readonly image = input(new CmsImageModel());

  private readonly page = injectPage();
  private readonly openLink = injectOpenLink();

  protected readonly showsPlan = computed(() => {
    const [cms, offer] = [this.cms(), this.offer()];
    const isWanted = !!offer.value()?.link || cms.getValueConfigPage(this.page.cmsPage()?.cid);
    return !!(cms.literalMyRate || cms.literalViewDetails) && (isWanted || offer.state() === 'error');
  });

  protected readonly goToLink = (): void => {
    const { link, params = [] } = this.offer().value() ?? {};
    if (link) void this.openLink(link, ...params);
  };
}
