import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { ContractSummaryCmsModel } from '../show-contract-summary/contract-summary.cms-model';

/** What the two confirmations share, that of one line and that of a pack. */
export class RateConfirmationCmsModel extends ContractSummaryCmsModel {
  literalRateToContract = '';
  literalNewRate = '';
  literalFeatureList = '';
  literalMoreInfo = '';
  paragraph2 = '';
  paragraph3 = '';
  legalCardPart1 = '';
  legalCardPart2 = '';
  legalCardPart3 = '';
  literalContractButton = '';
  literalContinueButton = '';
  /** The customer reads the contract on a further page, and orders there. */
  flagViewContractSummary = false;
  cmsLinkCondicionesLegales = new CmsLinkModel();
  cmsLinkDesistimiento = new CmsLinkModel();
  cmsLinkPlanDetail = new CmsLinkModel();
  urlLinkDownloadDocument = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkCondicionesLegales = this.links.findByCid(json['cidCmsLinkCondicionesLegales']);
    this.cmsLinkDesistimiento = this.links.findByCid(json['cidCmsLinkDesistimiento']);
    this.cmsLinkPlanDetail = this.links.findByCid(json['idCmsLinkPlanDetail']);
    this.urlLinkDownloadDocument = this.links.findByCid(json['cidLinkDownloadDocument']);
  }
}
