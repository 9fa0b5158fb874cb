import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { escapeHtml } from '@app/shell/format/texts';
import { JsonRecord, readRecord, readText } from '@app/shell/json/read-json';
import { LandingCmsModel } from '../landing/landing.cms-model';
import { readIds } from '../pack-views/tv-step.cms-model';

/** What the editors say about one card. */
export interface LandingBrivonaTvChannelCmsModel {
  readonly id: string;
  readonly img: CmsImageModel;
  readonly defaultPrice: string;
  /** The external codes of the promotions that are try-and-buy. */
  readonly promotionTryBuy: string;
  readonly eventCategory: string;
  readonly eventAction: string;
  readonly eventLabel: string;
  /** It stands for a group of plans, which may have a description of its own. */
  readonly hasPlans: boolean;
  readonly groupDescription: string;
}

export class LandingBrivonaTvCmsModel extends LandingCmsModel {
  literalSubtitle = '';
  literalFrom = '';
  literalByPlan = '';
  literalRemember = '';
  literalMicroError = '';
  sortBasicPacks = '';
  imgRemember = new CmsImageModel();
  /** Without those that their group hides. */
  channels: LandingBrivonaTvChannelCmsModel[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const groups = readRecord(this.jsonField['groupedPacks']);
    const isHidden = (id: string) => {
      const hidden: unknown = readRecord(groups[id])['hiddenChannels'];
      return (Array.isArray(hidden) ? hidden.map(String) : readText(hidden)).includes(id);
    };
    this.imgRemember = this.images.findByCid(json['cidImgRemember']);
    this.channels = readIds(json['listChannelBasic'])
      .filter((id) => !isHidden(id))
      .map((id) => ({
        id,
        img: this.images.findByCid(json[`imgChannel${id}`]),
        defaultPrice: readText(json[`defaultPrice${id}`]),
        promotionTryBuy: readText(json[`promotionTryBuy${id}`]),
        eventCategory: readText(json[`eventCategory${id}`]),
        eventAction: readText(json[`eventAction${id}`]),
        eventLabel: readText(json[`eventLabel${id}`]),
        hasPlans: !!groups[id],
        groupDescription: readText(readRecord(groups[id])['description']),
      }));
  }

  /** The editors' order counts only when it names every card. */
  sortBasicPackCards<Card extends { id: string }>(cards: Card[]): Card[] {
    const sorted = readIds(this.sortBasicPacks).flatMap((id) => cards.find((card) => card.id === id) ?? []);
    return sorted.length === cards.length ? sorted : cards;
  }

  protected promotionHtml(name: string, trialPrice: string): string {
    const box = trialPrice && `<span class="tag">${trialPrice}</span> `;
    return `<div class="wrapper-promotion">${box}<span>${escapeHtml(name)}</span></div>`;
  }
}
