import { FlowKind } from '@app/cms/flow/flow';
import { BlockLine } from '@app/customer/active-line/block-line';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { JsonRecord } from '@app/shell/json/read-json';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { TvPackItemModel, isDiscountPromotionPermanent, monthlyPriceOf } from './tv-pack-item.model';

/** One run of the wizard. */
export interface TvContractStateModel {
  readonly line: BlockLine;
  /** The brand's TV is an app. The group's needs a decoder, and so a third step for its address. */
  readonly isTvBv: boolean;
  /** Of a group, the chosen plan. */
  readonly basicPacks: readonly TvPackItemModel[];
  readonly extraPacks: readonly TvPackItemModel[];
  /** What the decoder's shipping costs, where the catalogue says so. */
  readonly shippingCosts?: number;
  readonly deliverPostalContact?: PostalContactModel;
  /** That address on one line. */
  readonly deliveryDirection?: string;
}

export const tvContractFlow = new FlowKind<TvContractStateModel>({
  about: (order) => [`${order.line?.phoneNumber} ${tvTypeOf(order)}`],
});

export const totalPriceOf = ({ basicPacks, extraPacks }: TvContractStateModel): number =>
  monthlyPriceOf([...basicPacks, ...extraPacks]);

/** What follows the total: the fee once the promotions have ended, or "" where it stays. */
export function laterPriceOf(order: TvContractStateModel, unit: string): string {
  const packs = [...order.basicPacks, ...order.extraPacks];
  const later = monthlyPriceOf(
    packs.map((pack) => (isDiscountPromotionPermanent(pack) ? pack : { ...pack, pricePromotion: undefined })),
  );
  return later === totalPriceOf(order) ? '' : `Después, ${formatAmount(later)}\u00a0${unit}`;
}

export const tvTypeOf = ({ isTvBv }: TvContractStateModel): TvServiceCode =>
  isTvBv ? TvServiceCode.SERVICE_BTV : TvServiceCode.SERVICE_QTV;

export const numberTotalSteps = ({ isTvBv }: TvContractStateModel): number => (isTvBv ? 2 : 3);

// From the entry to a landing, and from there to the first step.
export const tvTypeParam = navParam<TvServiceCode>(SharedNavParamKey.serviceTvContract);
/** The packs that the customer's segment isn't offered, by id. */
export const hiddenPacksParam = navParam<JsonRecord>(SharedNavParamKey.targetsByChannels);
/** The pack that was tapped on the brand's landing. */
export const channelIdParam = navParam<string>(SharedNavParamKey.channelId);

/** For the page that shows the contract before it is concluded. */
export const tvContractSummaryParam = navParam<TvContractStateModel>('tamselTvServiceModel');
