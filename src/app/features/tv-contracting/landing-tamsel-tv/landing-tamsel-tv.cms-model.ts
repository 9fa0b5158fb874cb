import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { escapeHtml } from '@app/shell/format/texts';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { LandingCmsModel } from '../landing/landing.cms-model';

const URL_YT = 'https://www.youtube.com/embed/';

export class LandingTamselTvCmsModel extends LandingCmsModel {
  show = false;
  literalButton = '';
  literalPromotion = '';
  literalAhead = '';
  literalDiscountPromotion = '';
  literalTextInfo = '';
  /** The external codes of the promotions that are try-and-buy. */
  promotionTryBuy = '';
  urlYouTube = '';
  showVideo = false;
  slideImages: CmsImageModel[] = [];
  /** The pack whose price is shown. */
  idChannelBasic = '';
  defaultPrice = '';
  textPieBvTV = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.show = String(json['show']) !== 'false';
    this.slideImages = readText(json['imagesCid'])
      .split('/')
      .map((cid) => this.images.findByCid(cid))
      .filter(({ url }) => url);
    this.idChannelBasic = readText(this.jsonField['idChannelBasic']);
    this.defaultPrice = readText(this.jsonField['defaultPrice']);
    this.textPieBvTV = readText(this.jsonField['textPieBvTV']);
  }

  /** "" where the slides are to be shown. */
  getVideoId(): string {
    return this.showVideo ? (this.urlYouTube.split(URL_YT)[1]?.split('?')[0] ?? '') : '';
  }

  protected promotionHtml(name: string, trialPrice: string): string {
    const box = trialPrice ? `<strong>${trialPrice}</strong>` : this.literalDiscountPromotion;
    return `<div class="wrapper-promotion"><span class="tag">${box}</span> <span>${escapeHtml(name)}</span></div>`;
  }
}
