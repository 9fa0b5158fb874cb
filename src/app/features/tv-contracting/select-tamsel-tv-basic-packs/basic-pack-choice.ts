import { cleanHtml } from '@app/shell/format/clean-html.pipe';
import { JsonRecord } from '@app/shell/json/read-json';
import { TvPackItemModel } from '../contract-state/tv-pack-item.model';
import { TvPacksOffer } from '../offer/landing-tamsel-tv.provider';
import { BasicPackEntry } from './select-tamsel-tv-basic-packs.cms-model';

interface BasicPackCard extends TvPackItemModel {
  /** Of a group. It is one of these that is ordered, never the card itself. */
  readonly plans: readonly TvPackItemModel[];
  readonly planImageUrl: string;
  readonly excludes: readonly string[];
}

function basicPackOf({ id, idMoreInfo }: BasicPackEntry, offer: TvPacksOffer): TvPackItemModel | undefined {
  const pack = offer.packOf(id);
  const { productSpecCharacteristic } = offer.products.getProductByProductSpecificationId(id);
  const moreInfo = idMoreInfo && productSpecCharacteristic.findCharactByName(idMoreInfo);
  return pack && moreInfo ? { ...pack, modalText: cleanHtml(moreInfo.wzqLargeDescription) } : pack;
}

/**
 * The cards to show: all that the segment may see, or only the one that was tapped on the landing. Throws when the line
 * can have some of them, and nobody knows at what price.
 */
export function cardsOf(
  entries: readonly BasicPackEntry[],
  offer: TvPacksOffer,
  { hidden = {}, channelId }: { hidden?: JsonRecord; channelId?: string },
): BasicPackCard[] {
  const packs = new Map(entries.map((entry) => [entry.id, basicPackOf(entry, offer)]));
  const shown = entries.filter(({ id }) => !hidden[id] && (!channelId || channelId === id));
  const cards = shown.flatMap(({ id, group, planImageUrl, excludes }) => {
    const pack = packs.get(id);
    if (!pack) return [];
    const listed = new Map(group?.plans.map((plan) => [plan.id, plan.name]));
    const plans = [...listed].flatMap(([planId, planName]) => {
      const plan = packs.get(planId);
      return plan ? { ...plan, planName } : [];
    });
    if (listed.size && !plans.length) return [];
    const texts = group && {
      planName: group.name,
      subtitle: group.subtitle,
      modalText: group.modalText || pack.modalText,
    };
    return { ...pack, ...texts, plans, planImageUrl, excludes };
  });
  if (!cards.length && shown.some(({ id }) => offer.products.getProductByProductSpecificationId(id).id))
    throw new Error('the basic packs have no price');
  return cards;
}

/** What the customer has ticked among the cards. Each change gives a new choice. */
export class BasicPackChoice {
  constructor(
    readonly cards: readonly BasicPackCard[],
    /** The ticked cards by id, each with the id of its chosen plan, or "". A lone card is ticked from the start. */
    private readonly ticked: ReadonlyMap<string, string> = new Map(cards.length === 1 ? [[cards[0].id, '']] : []),
  ) {}

  isTicked({ id }: BasicPackCard): boolean {
    return this.ticked.has(id);
  }

  isExcluded({ id }: BasicPackCard): boolean {
    return this.tickedCards().some((card) => card.id !== id && card.excludes.includes(id));
  }

  planOf({ id, plans }: BasicPackCard): TvPackItemModel | undefined {
    return plans.find((plan) => plan.id === this.ticked.get(id));
  }

  tick({ id }: BasicPackCard, isTicked: boolean): BasicPackChoice {
    const ticked = new Map(this.ticked);
    if (isTicked) ticked.set(id, '');
    else ticked.delete(id);
    return new BasicPackChoice(this.cards, ticked);
  }

  /** In every ticked group that has this plan. */
  pickPlan(planId: string): BasicPackChoice {
    const ticked = new Map(this.ticked);
    for (const { id, plans } of this.tickedCards())
      if (plans.some((plan) => plan.id === planId)) ticked.set(id, planId);
    return new BasicPackChoice(this.cards, ticked);
  }

  /** Each pack once, however many cards stand for it. */
  getSelectedPacks(): TvPackItemModel[] {
    const packs = this.tickedCards().flatMap((card) => (card.plans.length ? (this.planOf(card) ?? []) : card));
    return [...new Map(packs.map((pack) => [pack.id, pack])).values()];
  }

  canBeOrdered(): boolean {
    const isSettled = (card: BasicPackCard) => !this.isExcluded(card) && (!card.plans.length || !!this.planOf(card));
    return this.ticked.size > 0 && this.tickedCards().every(isSettled);
  }

  private tickedCards(): BasicPackCard[] {
    return this.cards.filter((card) => this.isTicked(card));
  }
}
