/** What a pack costs a month. */
export interface TvPackPrices {
  readonly price: number;
  /** None without a promotion; 0 for a pack that is given away. */
  readonly pricePromotion?: number;
  /** The name of the promotion. */
  readonly promotion: string;
  /** The promotion has no end. */
  readonly isPermanentDiscount: boolean;
}

/** A basic or extra pack, as the steps list it and the order holds it. */
export interface TvPackItemModel extends TvPackPrices {
  /** Of its specification and of its offering alike. */
  readonly id: string;
  readonly title: string;
  /** Safe HTML, like `modalText`. */
  readonly subtitle: string;
  readonly modalText: string;
  readonly logoImgUrl: string;
  readonly catalogImageUrl: string;
  /** What the editors call a group of plans, or one of its plans. */
  readonly planName?: string;
}

export const hasPromotion = ({ pricePromotion }: TvPackPrices): boolean => pricePromotion !== undefined;

export const isDiscountPromotionPermanent = (pack: TvPackPrices): boolean =>
  hasPromotion(pack) && pack.isPermanentDiscount;

export const monthlyPriceOf = (packs: readonly TvPackPrices[]): number =>
  packs.reduce((total, { price, pricePromotion }) => total + (pricePromotion ?? price), 0);
