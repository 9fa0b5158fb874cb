import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { LinkChangeRateProvider, rateIdParam } from '@app/domain/products/rates/link-change-rate.provider';
import { MyLandLinesCmsModel } from '@app/features/plans/line-lists/my-land-lines/my-land-lines.cms-model';
import { MyMobileLinesCmsModel } from '@app/features/plans/line-lists/my-mobile-lines/my-mobile-lines.cms-model';
import { replaceCmsParams } from '@app/shell/format/texts';
import { give } from '@app/shell/navigation/nav-param';

// Neither draws anything: they tell a list of lines whether one of them gets the link, and in which words.

const sentenceOf = (text = '', phoneNumber: string): string =>
  replaceCmsParams(text.replace('$class', "class='text-information'"), [phoneNumber]);

@Component({ selector: 'link-change-rate-cellphone', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class LinkChangeRateCellphoneComponent {
  readonly linkChangeRateCellphoneCms = input<MyMobileLinesCmsModel>();
  readonly service = input.required<CvProductModel>();
  readonly cellPhone = input('');

  private readonly gate = inject(LinkChangeRateProvider);
  private readonly openLink = injectOpenLink();
  private readonly offer = computed(() => {
    const cms = this.linkChangeRateCellphoneCms();
    return cms && this.gate.checkRequirementsToShowLinkMobileLine(cms, this.service());
  });

  readonly showLink = computed(() => !!this.offer()?.showLink);
  readonly literalLine = computed(() =>
    sentenceOf(this.linkChangeRateCellphoneCms()?.literalChangeRate, this.cellPhone()),
  );

  goToLink(): void {
    const offer = this.offer();
    if (offer?.showLink) void this.openLink(offer.link, give(rateIdParam, offer.product));
  }
}

@Component({ selector: 'link-change-rate-landline', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class LinkChangeRateLandlineComponent {
  readonly linkChangeRateLandLinesViewModel = input<MyLandLinesCmsModel>();
  readonly service = input.required<CvProductModel>();
  readonly linePhone = input('');

  private readonly cms = this.linkChangeRateLandLinesViewModel;
  private readonly gate = inject(LinkChangeRateProvider);
  private readonly openLink = injectOpenLink();

  readonly showLink = computed(() =>
    this.gate.checkRequirementsToShowLinkLandLine(this.cms()?.arrayProdsToShowLinkLandLines, this.service()),
  );
  readonly literalLine = computed(() => sentenceOf(this.cms()?.literalChangeRate, this.linePhone()));

  goToLink(): void {
    const link = this.cms()?.myCidLinkLandLines;
    if (link) void this.openLink(link);
  }
}
