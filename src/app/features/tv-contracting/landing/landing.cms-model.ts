import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { Markup, replaceCmsParams } from '@app/shell/format/texts';
import { JsonRecord } from '@app/shell/json/read-json';
import { TvPackPrices, hasPromotion } from '../contract-state/tv-pack-item.model';
import { priceHtml } from '../offer/price-html';

/** What the modules of both landings hold. */
export abstract class LandingCmsModel extends CmsModuleModel {
  literalSpinner = '';
  /** After a regular price. */
  literalCurrency = '';
  /** After the price of a try-and-buy promotion. */
  literalCurrencyEur = '';
  literalMoreInfo = '';
  literalTitleMoreInfo = '';
  literalTextOnePopUp = '';
  literalTextTwoPopUp = '';
  literalAlertBottonClose = '';
  channelAccountCode = '';
  cmsImgMoreInfo = new CmsImageModel();
  cmsLinkSelectTvBasicPacks = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImgMoreInfo = this.images.findByCid(json['cidImgMoreInfo']);
    this.cmsLinkSelectTvBasicPacks = this.links.findByCid(json['cidLinkSelectTvBasicPacks']);
  }

  /** The body with a pack's price for "$1" and its promotion for "$2". */
  bodyWith(prices: TvPackPrices | undefined, defaultPrice: string, tryBuy: boolean): string {
    const price = prices ? priceHtml(prices.price, this.literalCurrency, hasPromotion(prices)) : defaultPrice;
    const trialPrice = tryBuy ? priceHtml(prices?.pricePromotion ?? 0, this.literalCurrencyEur) : '';
    const promotion = prices && hasPromotion(prices) ? this.promotionHtml(prices.promotion, trialPrice) : '';
    return replaceCmsParams(this.htmlBody, [new Markup(price), new Markup(promotion)]);
  }

  /** The name is the backend's text; the price is HTML, and empty without try-and-buy. */
  protected abstract promotionHtml(name: string, trialPrice: string): string;
}
