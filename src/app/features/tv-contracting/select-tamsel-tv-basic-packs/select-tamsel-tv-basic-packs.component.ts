/*
 * Loads the basic packs that a line can have, lets the customer tick them, and starts the
 * contract's flow record on leaving. The line and the television type form the query; its result
 * gives the cards and the start of the order. The choice is built from the cards and replaced on
 * each tick, and the order is derived from both. Leaving stores that order before the link is
 * opened.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import {
  TvContractStateModel,
  channelIdParam,
  hiddenPacksParam,
  tvContractFlow,
  tvTypeParam,
} from '../contract-state/tv-contract-state.model';
import { hasPromotion } from '../contract-state/tv-pack-item.model';
import { LandingTamselTvProvider, TvOfferQuery, injectFixedLine } from '../offer/landing-tamsel-tv.provider';
import { shippingCostsOf } from '../offer/tv-offer.model';
import { injectPackInfo } from '../pack-views/pack-info';
import { TvPackRowComponent } from '../pack-views/tv-pack-row.component';
import { TvStepComponent } from '../pack-views/tv-step.component';
import { BasicPackChoice, cardsOf } from './basic-pack-choice';
import { SelectTamselTvBasicPacksCmsModel } from './select-tamsel-tv-basic-packs.cms-model';

/** The first step of contracting either television. */
@Component({
  selector: 'select-tamsel-tv-basic-packs',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, StepLostComponent, TvPackRowComponent, TvStepComponent],
  templateUrl: './select-tamsel-tv-basic-packs.component.html',
  styles: `
    .cards,
    .plans {
      display: grid;
      gap: var(--space-s);
    }

    /* Beneath the card's tick box too: a phone has no room for a second indent. */
    .plans {
      margin: var(--space-xs) 0 var(--space-s) -34px;
    }

    .plans-info {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-xs);
    }

    .plans-info img {
      height: 24px;
    }

    .tag {
      margin: 0 0 var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectTamselTvBasicPacksComponent {
  protected readonly cms = injectCmsModule(new SelectTamselTvBasicPacksCmsModel());
  private readonly offers = inject(LandingTamselTvProvider);
  private readonly flow = injectFlow(tvContractFlow);
  private readonly openLink = injectOpenLink();
  private readonly line = injectFixedLine();
  /** Chosen on the landing. Neither kind stands in for the other. */
  private readonly tvType = injectPageParam(tvTypeParam);
  /**
   * Applied in `load` when the cards are made; neither value is part of the query.
   */
  private readonly shown = { hidden: injectPageParam(hiddenPacksParam), channelId: injectPageParam(channelIdParam) };

  protected readonly hasPromotion = hasPromotion;
  /**
   * The currency is passed as a plain string here, so the module's texts must have been read by
   * now.
   */
  protected readonly showMoreInfo = injectPackInfo(this.cms.literalCurrency, hasPromotion);
  /**
   * Fields are initialised in order, so the line, the type and the module have to stand above this
   * one. If the line or the type is missing there is no query, and the readers below allow for a
   * missing `offer`. No cards counts as an empty result, while missing prices reject the load.
   */
  protected readonly offer = blockDataAbout(
    this.line &&
      this.tvType && { line: this.line, tvType: this.tvType, channelAccountCode: this.cms.channelAccountCode },
    (query) => this.load(query),
    { isEmpty: ({ cards }) => !cards.length },
  );
  /**
   * Writable, so that each tick can set a new choice, yet built afresh whenever the offer's value
   * changes, since old ticks may name cards that are gone. Until the offer is there it has no
   * cards.
   */
  protected readonly choice = linkedSignal(() => new BasicPackChoice(this.offer?.value()?.cards ?? []));
  /**
   * Undefined until the offer is loaded. Each new choice replaces only the basic packs; the rest
   * of the start is kept.
   */
  protected readonly order = computed<TvContractStateModel | undefined>(() => {
    const start = this.offer?.value()?.start;
    return start && { ...start, basicPacks: this.choice().getSelectedPacks() };
  });

  /** Each way on begins the record anew, so that nothing of an earlier choice stays in it. */
  protected goToCmsPage(link: CmsLinkModel, order: TvContractStateModel): void {
    // Must come before the link is opened, so that the next page finds the order in the flow.
    this.flow.begin(order);
    void this.openLink(link);
  }

  private async load(query: TvOfferQuery) {
    const offer = await this.offers.getPacks(query);
    const cards = cardsOf(this.cms.arrayBasicPacks, offer, this.shown);
    const isTvBv = query.tvType === TvServiceCode.SERVICE_BTV;
    // The start lacks `basicPacks`, which `order` adds from the choice. For SERVICE_BTV the
    // shipping costs stay undefined, which means no fee, not a fee of 0.
    return {
      cards,
      start: { line: query.line, isTvBv, extraPacks: [], shippingCosts: isTvBv ? undefined : shippingCostsOf(offer) },
    };
  }
}
