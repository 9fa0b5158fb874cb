import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { cleanHtml } from '@app/shell/format/clean-html.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { channelIdParam } from '../contract-state/tv-contract-state.model';
import { injectLanding } from '../landing/landing';
import { LandingTamselTvProvider, TvOfferQuery } from '../offer/landing-tamsel-tv.provider';
import { isTryAndBuy, pricesOf } from '../offer/tv-offer.model';
import { LandingBrivonaTvChannelCmsModel, LandingBrivonaTvCmsModel } from './landing-brivona-tv.cms-model';

interface LandingBrivonaTvChannelViewModel extends LandingBrivonaTvChannelCmsModel {
  readonly name: string;
  /** Safe HTML, like the description. */
  readonly price: string;
  readonly description: string;
  readonly logo: string;
  readonly tryBuy: boolean;
}

/** The basic packs of the brand's television as cards; a tap on one starts the wizard with it. */
@Component({
  selector: 'landing-brivona-tv',
  imports: [
    AlertWarningNewComponent,
    BlockFrameComponent,
    IconComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    StepLostComponent,
  ],
  templateUrl: './landing-brivona-tv.component.html',
  styleUrl: './landing-brivona-tv.component.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingBrivonaTvComponent {
  protected readonly cms = injectCmsModule(new LandingBrivonaTvCmsModel());
  private readonly offers = inject(LandingTamselTvProvider);
  private readonly analytics = inject(Analytics);

  protected readonly landing = injectLanding(this.cms, TvServiceCode.SERVICE_BTV);
  protected readonly listChannels = blockDataAbout(this.landing.query, (query) => this.landingChannel(query), {
    rereadAfter: 'lostAnswers',
    isEmpty: (cards) => !cards.length && this.cms.channels.length > 0,
  });

  protected navigateTo({ id, eventCategory, eventAction, eventLabel }: LandingBrivonaTvChannelCmsModel): void {
    this.analytics.sendEventTrack(eventCategory, eventAction, eventLabel);
    void this.landing.startWizard(give(channelIdParam, id));
  }

  private async landingChannel(query: TvOfferQuery): Promise<LandingBrivonaTvChannelViewModel[]> {
    await this.landing.lookForTelevision();
    const [{ products, offerings }, logoOf] = await Promise.all([this.offers.getOffer(query), this.offers.getLogos()]);
    const cards = this.cms.channels.flatMap((channel) => {
      const product = products.getProductByProductSpecificationId(channel.id);
      if (!product.id) return [];
      const tryBuy = isTryAndBuy(product, channel.promotionTryBuy);
      return {
        ...channel,
        name: product.wzqTitulo,
        price: this.cms.bodyWith(pricesOf(offerings, channel.id), channel.defaultPrice, tryBuy),
        description: channel.groupDescription || cleanHtml(product.wzqLargeDescription),
        logo: logoOf(channel.id),
        tryBuy,
      };
    });
    return this.cms.sortBasicPackCards(cards);
  }
}
