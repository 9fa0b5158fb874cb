import { Notice } from '@app/shell/overlays/alert-content';
import { PlanCardCmsModel } from '../plan-card/plan-card.cms-model';

/** What the modules share that show the new plan and order it. */
export class ContractSummaryCmsModel extends PlanCardCmsModel {
  literalTotalMonth = '';
  literalTaxRate = '';
  literalMonth = '';
  literalTitleRequestOk = '';
  literalSubTitleRequestOk = '';
  literalTitleRequestKo = '';
  literalSubTitleRequestKo = '';
  /** The heading of the extra lines that are raised, and what stands before the number and the data of each. */
  literalAlertAdditionalLine1 = '';
  literalAlertAdditionalLine2 = '';
  literalAlertAdditionalLine3 = '';

  get failedNotice(): Notice {
    return { title: this.literalTitleRequestKo, message: this.literalSubTitleRequestKo };
  }
}
