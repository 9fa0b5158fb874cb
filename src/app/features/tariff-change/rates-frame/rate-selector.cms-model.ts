import { PlanCardCmsModel } from '../plan-card/plan-card.cms-model';

/** What the modules for choosing a rate share, that of one line and that of a pack. */
export class RateSelectorCmsModel extends PlanCardCmsModel {
  literalMyRate = '';
  literalPerMonth = '';
  literalNoCompatibleRates = '';
  literalErrorCantChange = '';
  literalOrderInProgress = '';
  /** The components that can be a line's rate, between commas. */
  arrayComponentsIds = '';
  /** Whether the card of the present plan tells its price. */
  showPrice = false;

  get unit(): string {
    return this.literalCurrency + this.literalPerMonth;
  }
}
