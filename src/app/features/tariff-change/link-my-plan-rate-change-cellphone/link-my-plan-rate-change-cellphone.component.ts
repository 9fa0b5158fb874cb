import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { LinkChangeRateProvider } from '@app/domain/products/rates/link-change-rate.provider';
import { MyPlanBoxComponent } from '../my-plan-box/my-plan-box.component';
import { injectRateChangeOffer } from '../my-plan-box/rate-change-offer';
import { LinkMyPlanRateChangeCellphoneCmsModel } from './link-my-plan-rate-change-cellphone.cms-model';

/** A mobile's plan, and the way to change it alone or with its pack. */
@Component({
  selector: 'link-my-plan-rate-change-cellphone',
  imports: [MyPlanBoxComponent],
  template: `<my-plan-box [cms]="cms" [offer]="offer" [image]="cms.cmsImageLinkRateChangeCellphone" />`,
  styles: ':host:has(> :empty) { display: none; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkMyPlanRateChangeCellphoneComponent {
  private readonly gate = inject(LinkChangeRateProvider);
  protected readonly cms = injectCmsModule(new LinkMyPlanRateChangeCellphoneCmsModel());
  protected readonly offer = injectRateChangeOffer((service) =>
    this.gate.checkRequirementsToShowLinkMobileLine(this.cms, service),
  );
}
