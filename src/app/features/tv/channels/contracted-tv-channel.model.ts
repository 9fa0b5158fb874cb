import { CaCartItemModel } from '@app/domain/orders/commercial-act/cart.model';
import { readAmount } from '@app/shell/format/amount.pipe';
import { navParam } from '@app/shell/navigation/nav-param';

export enum ChannelStatus {
  ACTIVE = 'Activo',
  JOINING = 'Alta en curso',
  LEAVING = 'Baja en curso',
}

export enum ChannelType {
  MAIN = 'Canal Principal',
  SECONDARY = 'Canal Secundario',
}

/** One line of a cancellation: the customer's offer, the TV service or a channel. */
export interface TvCancellationItem {
  readonly id: string;
  readonly action: CaCartItemModel['action'];
  readonly name: string;
  readonly type: string;
  readonly category?: string;
  readonly isBundle: boolean;
  readonly isBvTV?: boolean;
}

export interface ContractedTvChannelModel extends TvCancellationItem {
  readonly status: ChannelStatus;
  /** The backend's HTML. */
  readonly description: string;
  readonly image: string;
  readonly logo: string;
  readonly price: string;
  readonly pricePromotion: string;
  /** The end of a temporary discount, as the inventory writes it. */
  readonly terminationDateDiscount: string;
  /** When it was contracted, as "DD/MM/YYYY". */
  readonly dateStart: string;
  /** The code of the promotion under which it was contracted. */
  readonly subvencion: string;
  /** Its own cancellation is under way, whatever becomes of the service. */
  readonly isCancelled: boolean;
  /** It ends at once, and not with the billing cycle. */
  readonly isCancelChannelOnline: boolean;
}

/** What cancelling one channel would mean. */
export interface TvCancellationModel {
  readonly channel: ContractedTvChannelModel;
  readonly isFullTvCancellation: boolean;
  readonly titleWarningCancellation: string;
  /** HTML. */
  readonly messageWarningCancellation: string;
  /** The customer's offer comes first: all others rely on it. */
  readonly items: readonly TvCancellationItem[];
}

export const cancellationParam = navParam<TvCancellationModel>('cancellationModel');
/** How many main channels are active. */
export const mainChannelCountParam = navParam<number>('lengthChannelContracted');

export const countMainChannels = (channels: readonly ContractedTvChannelModel[]): number =>
  channels.filter(({ type, status }) => type === ChannelType.MAIN && status === ChannelStatus.ACTIVE).length;

/** A missing price is no promotion; 0 is a free one. */
export const hasPromotion = ({ price, pricePromotion }: ContractedTvChannelModel): boolean =>
  readAmount(pricePromotion) < readAmount(price);

export const isPricePromotionMayorCero = ({ pricePromotion }: ContractedTvChannelModel): boolean =>
  readAmount(pricePromotion) > 0;

export const isDiscountTemporal = (channel: ContractedTvChannelModel): boolean =>
  hasPromotion(channel) && !!channel.terminationDateDiscount;

export const isDiscountTemporalOrNotPromotion = (channel: ContractedTvChannelModel): boolean =>
  !hasPromotion(channel) || isDiscountTemporal(channel);

export const isDiscountTemporalFree = (channel: ContractedTvChannelModel): boolean =>
  isDiscountTemporal(channel) && !isPricePromotionMayorCero(channel);

export const isDiscountTemporalNotFree = (channel: ContractedTvChannelModel): boolean =>
  !isDiscountTemporalFree(channel);

/** Also true for a channel without any promotion. */
export const isDiscountPermanent = (channel: ContractedTvChannelModel): boolean => !isDiscountTemporal(channel);

/** A missing price is not free. */
export const isDiscountPermanentFree = (channel: ContractedTvChannelModel): boolean =>
  isDiscountPermanent(channel) && readAmount(channel.pricePromotion) === 0;

export const isDiscountPermanentNotFree = (channel: ContractedTvChannelModel): boolean =>
  !isDiscountPermanentFree(channel);

export const createShowDateStart = ({ dateStart }: ContractedTvChannelModel): boolean => !!dateStart;

export const isPrice = (amount: unknown): boolean => !Number.isNaN(readAmount(amount));
