import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { LinkChangeRateProvider } from '@app/domain/products/rates/link-change-rate.provider';
import { MyPlanBoxComponent } from '../my-plan-box/my-plan-box.component';
import { injectRateChangeOffer } from '../my-plan-box/rate-change-offer';
import { LinkMyPlanRateChangeLandlineCmsModel } from './link-my-plan-rate-change-landline.cms-model';

/** A landline's plan, and the way to change its speed. */
@Component({
  selector: 'link-my-plan-rate-change-landline',
  imports: [MyPlanBoxComponent],
  template: `<my-plan-box [cms]="cms" [offer]="offer" [image]="cms.cmsImageLinkRateChangeLandline" />`,
  styles: ':host:has(> :empty) { display: none; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkMyPlanRateChangeLandlineComponent {
  private readonly gate = inject(LinkChangeRateProvider);
  protected readonly cms = injectCmsModule(new LinkMyPlanRateChangeLandlineCmsModel());
  protected readonly offer = injectRateChangeOffer((service) =>
    this.gate.checkRequirementsToShowLinkLandLine(this.cms.arrayProductsToShowLink, service)
      ? { link: this.cms.cmsLinkChangeRateLandline }
      : {},
  );
}
