import { RateConfirmationCmsModel } from '../rate-confirmation/rate-confirmation.cms-model';

export class ContractMultilineRateChangeCmsModel extends RateConfirmationCmsModel {
  informationTitle = '';
  informationTextPart = '';
  paragraph1 = '';
  literalMoreInfoLandline = '';
}
