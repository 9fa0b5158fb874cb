/*
 * Loads one product of the TV offer by the id that the page was given, shows it with its price,
 * conditions and notices, and orders it. Loading joins the offer, the inventory and the football
 * notice; ordering picks one of two calls by the product's id. The two meet in the kept offering:
 * when an order gets no answer, loading runs again and uses that offering to tell the customer's
 * own order from one that somebody else made. A null result means contracted by others, while an
 * exception means that the product can't be shown.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { BlockLine } from '@app/customer/active-line/block-line';
import { ProductOfferingModel } from '@app/domain/products/offerings/product-offering.model';
import { injectChange } from '@app/shell/change/change';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { isPrice } from '../channels/contracted-tv-channel.model';
import { TvChannelsProvider } from '../channels/tv-channels.provider';
import { TvPriceComponent } from '../channels/tv-price.component';
import { ProductTessaronProvider } from '../tessaron/product-tessaron.provider';
import { injectTvLine, isBvTV, requireLine } from '../tv-line';
import { ContractTamselTvProductCmsModel } from './contract-tamsel-tv-product.cms-model';
import { PlatformPlanNotices, platformPlanNotices } from './product-notices';

/**
 * The notices of a platform plan are spread into this object, so their fields are absent for an
 * ordinary channel.
 */
interface ContractTamselTvProductViewModel extends PlatformPlanNotices {
  readonly offering: ProductOfferingModel;
  readonly promotion: string;
  readonly warnings: readonly string[];
}

/** One channel or pack on offer, with its conditions and the button that contracts it. */
@Component({
  selector: 'contract-tamsel-tv-product',
  imports: [
    AcceptConditionsComponent,
    AlertWarningNewComponent,
    BlockFrameComponent,
    CleanHtmlPipe,
    CmsPillComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    SafePipe,
    StepLostComponent,
    TvPriceComponent,
  ],
  templateUrl: './contract-tamsel-tv-product.component.html',
  styleUrl: '../tv-product.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractTamselTvProductComponent {
  protected readonly cms = injectCmsModule(new ContractTamselTvProductCmsModel());
  protected readonly line = injectTvLine();
  protected readonly productId = injectPageParam(SharedNavParamKey.tamselTv) ?? '';
  private readonly channels = inject(TvChannelsProvider);
  private readonly tessaron = inject(ProductTessaronProvider);
  protected readonly openLink = injectOpenLink();
  /**
   * Once an order is under way or done, another tap sends no second one.
   */
  protected readonly change = injectChange({ once: true });

  protected readonly isBvTV = !!this.line && isBvTV(this.line);
  /**
   * Worked out a single time while the fields are set, so cms and productId must stay above it,
   * and contractedText below.
   */
  protected readonly isPlatformPlan = this.cms.idChannelBwtOtt.includes(this.productId);
  /** In the notice, and in place of the button. */
  protected readonly contractedText = this.isPlatformPlan
    ? this.cms.literalContractBwtOttOK
    : this.cms.literalDescContractOk;
  protected readonly moreInfoLink = this.cms.getLinkById(this.productId);
  protected readonly conditions = [
    this.cms.literalLegalConditions1,
    this.cms.cmsLinkCondicionesLegales,
    this.cms.literalLegalConditions2,
    this.cms.cmsLinkDesistimiento,
    this.cms.literalLegalConditions3,
  ];
  protected readonly checked = signal(false);
  protected readonly isContracted = signal(false);
  /**
   * The offering of the last order sent from here. It is undefined until the customer orders, and
   * load relies on that.
   */
  private ordered?: ProductOfferingModel;
  protected readonly product = blockData(() => this.load(), {
    rereadAfter: 'lostAnswers',
    // Null is the empty state, with its own text; an exception from load leads to the error with a
    // retry.
    isEmpty: (product) => !product,
  });

  protected contract(line: BlockLine, offering: ProductOfferingModel): void {
    // Some offerings carry 'N/A' or no id. With 'N/A' on page '312' the order goes out for '312'.
    const id = offering.id && offering.id !== 'N/A' ? offering.id : this.productId;
    const { cms } = this;
    // Set before the request goes out, as a reread after a lost answer needs it.
    this.ordered = offering;
    void this.change.run({
      // Ids listed in pOMServiceIds are ordered as a platform plan, which also needs the name; the
      // others go as a channel by id alone.
      send: () =>
        isCidIn(id, cms.pOMServiceIds)
          ? this.channels.contractPlatformPlan(line, { id, name: offering.name })
          : this.channels.contractChannel(line, id),
      onDone: () => this.isContracted.set(true),
      done: { title: cms.literalTitleContractOk, message: this.contractedText },
      failed: { title: cms.literalTitleContractKo, message: cms.literalDescContractKo },
    });
  }

  /** Null for a product that somebody else has ordered since the list was read. */
  private async load(): Promise<ContractTamselTvProductViewModel | null> {
    const { cms, productId } = this;
    if (!productId) return null;
    const line = requireLine(this.line);
    // The three reads run side by side. A failed offer or inventory fails the whole load, but a
    // failed read of the football subscriptions doesn't, because readFootballNotice catches it.
    const [offerings, inventory, footballNotice] = await Promise.all([
      this.channels.getOffer(line),
      this.channels.getInventory(line),
      this.readFootballNotice(line),
    ]);
    // Matched by the specification's id, since the offering's own id may be 'N/A'.
    let offering = offerings.find(({ productSpecification }) => productSpecification.id === productId);
    if (!offering) {
      // The list that led here still offers it.
      if (!this.ordered) this.channels.forget(line);
      // Read anew after the forget, because the first inventory may date from before somebody
      // else's order. If the channel is in it and nothing was ordered here, the result is null; if
      // it isn't there either, the product is simply not on offer.
      const contracted = (await this.channels.getInventory(line)).getTvChannels();
      if (!contracted.some(({ id }) => id === productId)) throw new Error('The product is not on offer');
      if (!this.ordered) return null;
      // The order got no answer, but went through.
      offering = this.ordered;
      // Puts contractedText in place of the button, as onDone would have done after an answer.
      this.isContracted.set(true);
    }
    // Nothing may be ordered without a known price, so this also stops an offering whose price is
    // missing.
    if (!isPrice(offering.price)) throw new Error('The product has no price');
    const notices = this.isPlatformPlan ? platformPlanNotices(cms, offering.name, this.isBvTV, inventory) : {};
    const freeTierNotice = productId === cms.idChannelQTVLibre ? cms.literalWarningMsgQTVLibre : '';
    return {
      ...notices,
      offering,
      promotion: offering.productOfferingPrice.getPromotionData(),
      warnings: [footballNotice, freeTierNotice, notices.literalRecuerdaWarning ?? ''].filter(Boolean),
    };
  }

  /**
   * Gives an empty text, without any request, for a product that doesn't take the notice. A failed
   * read becomes undefined, for which the cms model picks the default notice.
   */
  private async readFootballNotice({ phoneNumber }: BlockLine): Promise<string> {
    if (!this.cms.checkChanelForShowWarning(this.productId)) return '';
    const subscriptions = this.tessaron.getCheckBasicSubscriptions(phoneNumber);
    return this.cms.getFootballNotice(await subscriptions.catch(() => undefined));
  }
}
