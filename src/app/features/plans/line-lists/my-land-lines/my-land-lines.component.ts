import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { LinkChangeRateProvider } from '@app/domain/products/rates/link-change-rate.provider';
import { injectLineList } from '../line-list';
import { LineListComponent } from '../line-list.component';
import { MyLandLinesCmsModel } from './my-land-lines.cms-model';

/** The customer's landlines. Another block may show it with texts and lines of its own. */
@Component({
  selector: 'my-land-lines',
  imports: [LineListComponent],
  template: `
    @if (list.isShown()) {
      <line-list [list]="list" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyLandLinesComponent {
  readonly myLandLinesCmsModel = input(injectCmsModule(new MyLandLinesCmsModel()));
  readonly lineServices = input<readonly CvProductModel[]>();

  private readonly cms = this.myLandLinesCmsModel;
  private readonly changeRate = inject(LinkChangeRateProvider);

  protected readonly list = injectLineList({
    services: (customerView) => this.lineServices() ?? customerView.getAppLandLineServices(),
    title: (count) => (count > 1 ? this.cms().literalMultipleLandLines : this.cms().literalSingleLandLines),
    leaveTexts: () => ({ heading: this.cms().literalEndDate2, beforeDate: this.cms().literalEndDate }),
    row: (service) => {
      const cms = this.cms();
      const mayChange = this.changeRate.checkRequirementsToShowLinkLandLine(cms.arrayProdsToShowLinkLandLines, service);
      return {
        link: cms.myLineCmsLink,
        image: cms.imagenFija,
        offer: mayChange ? { link: cms.myCidLinkLandLines, moreInfo: cms.literalMoreInfo } : undefined,
      };
    },
  });
}
