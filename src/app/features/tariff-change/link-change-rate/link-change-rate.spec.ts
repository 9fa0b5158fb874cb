import { TestBed } from '@angular/core/testing';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { LinkChangeRateProvider, rateIdParam } from '@app/domain/products/rates/link-change-rate.provider';
import { MyMobileLinesCmsModel } from '@app/features/plans/line-lists/my-mobile-lines/my-mobile-lines.cms-model';
import { renderBlock } from '@testing/render-block';
import { LinkChangeRateCellphoneComponent } from './link-change-rate.component';

describe('the tariff link of one mobile line', () => {
  it.each([
    [{ showLink: true, product: '2001', link: new CmsLinkModel() }, 1, '2001'],
    [{ showLink: false }, 0, undefined],
  ])('hands over the rate only where the line qualifies (%#)', async (offer, followed, rateId) => {
    const cms = new MyMobileLinesCmsModel().deserializeCmsData({ literalChangeRate: '<b $class>$1</b> $1' });
    const { fixture, page } = await renderBlock(LinkChangeRateCellphoneComponent, {
      inputs: { linkChangeRateCellphoneCms: cms, service: new CvProductModel(), cellPhone: '600111222' },
      providers: [
        { provide: LinkChangeRateProvider, useValue: { checkRequirementsToShowLinkMobileLine: () => offer } },
      ],
    });
    expect(fixture.componentInstance.literalLine()).toBe("<b class='text-information'>600111222</b> $1");
    fixture.componentInstance.goToLink();
    await fixture.whenStable();
    expect(page.followLink).toHaveBeenCalledTimes(followed);
    expect(TestBed.inject(NavigationProvider).readSharedNavParams(rateIdParam)).toBe(rateId);
  });
});
