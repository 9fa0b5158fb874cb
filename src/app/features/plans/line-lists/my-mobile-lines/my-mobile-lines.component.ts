import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { LinkChangeRateProvider, rateIdParam } from '@app/domain/products/rates/link-change-rate.provider';
import { give } from '@app/shell/navigation/nav-param';
import { injectLineList } from '../line-list';
import { LineListComponent } from '../line-list.component';
import { MyMobileLinesCmsModel } from './my-mobile-lines.cms-model';

/** The customer's mobile lines. Another block may show it with texts and lines of its own. */
@Component({
  selector: 'my-mobile-lines',
  imports: [LineListComponent],
  template: `
    @if (list.isShown()) {
      <line-list [list]="list" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyMobileLinesComponent {
  readonly myMobileLinesCmsModel = input(injectCmsModule(new MyMobileLinesCmsModel()));
  readonly lineServices = input<readonly CvProductModel[]>();

  private readonly cms = this.myMobileLinesCmsModel;
  private readonly changeRate = inject(LinkChangeRateProvider);

  protected readonly list = injectLineList({
    services: (customerView) => this.lineServices() ?? customerView.getAppMobileLineServices(),
    title: (count) => (count > 1 ? this.cms().literalMultipleMobileLines : this.cms().literalSingleMobileLines),
    leaveTexts: () => ({ heading: this.cms().literalEndDate, beforeDate: this.cms().literalButtonEndDate }),
    row: (service) => {
      const cms = this.cms();
      const { link, product } = this.changeRate.checkRequirementsToShowLinkMobileLine(cms, service);
      return {
        link: cms.myLineCmsLink,
        image: cms.imagenMovil,
        offer: link && { link, moreInfo: cms.literalMoreInfo },
        // Also when there is none: it must not be left over from another line.
        params: [give(rateIdParam, product)],
      };
    },
  });
}
