import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class TamselTvSummaryCmsModel extends CmsModuleModel {
  literalFeeEnroll = '';
  literalFeeDescription = '';
  literalTitleBasicPacks = '';
  literalTitleExtraPacks = '';
  literalTotalPrice = '';
  currencyCode = '';
  literalPerMonth = '';
}
