import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type, inject, signal } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleSlideComponent } from '@app/cms/modules/module-slide/module-slide.component';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { injectLanding } from '../landing/landing';
import { LandingTamselTvProvider, TvOfferQuery } from '../offer/landing-tamsel-tv.provider';
import { isTryAndBuy, pricesOf } from '../offer/tv-offer.model';
import { LandingTamselTvCmsModel } from './landing-tamsel-tv.cms-model';

/** The offer of the group's television. */
@Component({
  selector: 'landing-tamsel-tv',
  imports: [
    BlockFrameComponent,
    ModuleBodyHtmlComponent,
    ModuleSlideComponent,
    NgComponentOutlet,
    StepFrameComponent,
    StepLostComponent,
  ],
  templateUrl: './landing-tamsel-tv.component.html',
  styles: `
    .landing-title {
      font-size: var(--text-xl);
      font-weight: 700;
      letter-spacing: -0.02em;
    }

    .offer {
      font-size: var(--text-l);
      font-weight: 700;
    }

    .text-link {
      margin-block: -12px;
      padding: 0;
      align-self: start;
    }

    .soft {
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingTamselTvComponent {
  protected readonly cms = injectCmsModule(new LandingTamselTvCmsModel());
  private readonly offers = inject(LandingTamselTvProvider);

  protected readonly landing = injectLanding(this.cms, TvServiceCode.SERVICE_QTV);
  protected readonly offer =
    this.cms.show && blockDataAbout(this.landing.query, (query) => this.load(query), { rereadAfter: 'lostAnswers' });
  protected readonly videoId = signal(this.cms.getVideoId());
  protected readonly video = signal<Type<unknown> | null>(null);
  protected readonly showSlides = () => this.videoId.set('');
  protected readonly isLeft = signal(false);

  constructor() {
    const { pageId } = injectPage();
    onBusEvent(AppEvents.cmsContentPageViewDidEnter, (entered: string) => this.isLeft.set(entered !== pageId()));
    if (this.offer && this.videoId())
      import('./landing-video.component').then((m) => this.video.set(m.LandingVideoComponent), this.showSlides);
  }

  protected async goToLink(): Promise<void> {
    this.isLeft.set(true);
    if (!(await this.landing.startWizard())) this.isLeft.set(false);
  }

  /** The offer stands whatever fails: with the editors' price, or without try-and-buy. */
  private async load(query: TvOfferQuery) {
    const { idChannelBasic, defaultPrice, promotionTryBuy } = this.cms;
    const [offerings, products] = await Promise.all([
      this.offers.productOffering(query).catch(() => undefined),
      this.offers.productSpecification(query).catch(() => undefined),
      this.landing.lookForTelevision(),
    ]);
    const tryBuy =
      !!products && isTryAndBuy(products.getProductByProductSpecificationId(idChannelBasic), promotionTryBuy);
    return {
      tryBuy,
      htmlBody: this.cms.bodyWith(offerings && pricesOf(offerings, idChannelBasic), defaultPrice, tryBuy),
    };
  }
}
