import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class RejectPromotionCmsModel extends CmsModuleModel {
  literalSelectReason = '';
  literalReasonDiscount = '';
  literalReasonCommitment = '';
  literalReasonBetterOffer = '';
  literalReasonTechnicalProblem = '';
  literalReasonDoNotTrust = '';
  literalReasonOther = '';
  literalQuestionCommitment = '';
  literalQuestionBetterOffer = '';
  literalButtonSend = '';
  literalOkMicroTitle = '';
  literalOkMicroText = '';
  literalKoMicroTitle = '';
  literalKoMicroText = '';
  literalLoading = '';
}
