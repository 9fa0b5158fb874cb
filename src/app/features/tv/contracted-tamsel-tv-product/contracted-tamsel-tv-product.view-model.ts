/*
 * Works out what the page shows for one contracted channel: whether it has a price and can be
 * cancelled, and which promotion, warning and reminder texts go with it. All of it is settled in
 * the constructor from the channel, the number of main channels and the editors' texts. An
 * instance is therefore a snapshot, and a changed channel needs a new one.
 */
import { isCidIn } from '@app/cms/models/cms-base.model';
import { replaceCmsParams } from '@app/shell/format/texts';
import {
  ChannelStatus,
  ContractedTvChannelModel,
  hasPromotion,
  isPrice,
} from '../channels/contracted-tv-channel.model';
import { ContractedTamselTvProductCmsModel } from './contracted-tamsel-tv-product.cms-model';

/** What the page says about a channel. The texts are HTML, and empty where they don't apply. */
export class ContractedTamselTvProductViewModel {
  readonly showsPrice: boolean;
  readonly hasPromotion: boolean;
  readonly promotionText: string;
  readonly literalImportant: string;
  readonly canCancel: boolean;
  readonly isTryBuy: boolean;
  readonly literalRecuerda: string;

  constructor(channel: ContractedTvChannelModel, mainChannelCount: number, cms: ContractedTamselTvProductCmsModel) {
    const { id, name, status, terminationDateDiscount: discountEnd } = channel;
    const isActive = status === ChannelStatus.ACTIVE;
    this.showsPrice = isActive && isPrice(channel.price);
    this.hasPromotion = hasPromotion(channel);
    // No end date selects the permanent text, whatever `hasPromotion` says.
    this.promotionText = discountEnd
      ? replaceCmsParams(cms.textDescriptionPromotionTemporal, [discountEnd])
      : cms.textDescriptionPromotionDiscountPermanent;
    this.literalImportant = isCidIn(id, cms.idChannelBvTvNew)
      ? replaceCmsParams(cms.literalImportantWarning, [name])
      : '';
    this.canCancel = isActive && !isCidIn(id, cms.listIsNotCancel);

    const takesReminder = channel.type === cms.literalTypeMainChannel && status !== cms.literalUnsubscribeInProgres;
    // The reminder needs a count of exactly 1: with 2 main channels, or for a channel that isn't
    // active, it stays empty.
    const lastReminder = takesReminder && isActive && mainChannelCount === 1 ? cms.getLastChannelReminder(id) : '';
    this.isTryBuy = takesReminder && !!discountEnd && isCidIn(channel.subvencion, cms.promotionsTryBuy);
    // The try-and-buy text wins over the last channel's reminder when both would apply.
    this.literalRecuerda = this.isTryBuy ? cms.literalRecuerdaTryBuy : replaceCmsParams(lastReminder, [name]);
  }
}
