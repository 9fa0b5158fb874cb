import { Bonus100CmsModel } from '@app/domain/products/bonus-100/bonus-100.cms-model';
import { Question } from '@app/shell/overlays/alert-content';

/** Unlike the plan card, the blocks that are only about the bonus ask before they switch it off too. */
export class BonusCardCmsModel extends Bonus100CmsModel {
  literalConfirmDesactivateTitle = '';
  literalConfirmDesactivateSubtitle = '';

  get questionBeforeOff(): Question {
    return { title: this.literalConfirmDesactivateTitle, message: this.literalConfirmDesactivateSubtitle };
  }
}
