import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** The texts of the contract step. The page that shows the contract first reads its module into it too. */
export class ContractTvServiceCmsModel extends CmsModuleModel {
  literalSpinner = '';
  literalDataLoading = '';
  literalMicroError = '';
  literalTitleBriv = '';
  literalButton = '';
  /** In place of `literalButton` where the contract is shown first. */
  literalContinueButton = '';
  flagViewContractSummary = false;
  channelAccountCode = '';

  literalFeeEnroll = '';
  literalFeeDescription = '';
  literalBasicPacks = '';
  literalExtraPacks = '';
  literalTotalPrice = '';
  currencyCode = '';
  literalPerMonth = '';
  literalAddress = '';
  literalCourierDelivery = '';

  literalLegalCardPart1 = '';
  literalLegalCardPart2 = '';
  literalLegalCardPart3 = '';

  literalAlertTitleOk = '';
  literalAlertMessageOk1 = '';
  literalAlertMessageOk2 = '';
  literalAlertMessageOk3 = '';
  literalAlertMessageOk4 = '';
  literalAlertTitleKo = '';
  literalAlertMessageKo = '';
  literalAlertMessageKo1 = '';

  cmsLinkDesistimiento = new CmsLinkModel();
  cmsLinkCondicionesLegales = new CmsLinkModel();
  cmsFinallyContractTvService = new CmsLinkModel();
  urlLinkDownloadDocument = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkDesistimiento = this.links.findByCid(json['cidLinkDesistimiento']);
    this.cmsLinkCondicionesLegales = this.links.findByCid(json['cidLinkCondicionesLegales']);
    this.cmsFinallyContractTvService = this.links.findByCid(json['cidFinallyContractTvService']);
    this.urlLinkDownloadDocument = this.links.findByCid(json['cidLinkDownloadDocument']);
  }
}
