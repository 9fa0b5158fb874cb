import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyCustomOffersCmsModel extends CmsModuleModel {
  literalMobileLine = '';
  literalLandline = '';
  literalSpinnerOferta = '';
  /** Pairs of product and picture. */
  campaignImagesCids = '';
  cmsLinkDetailOffer = new CmsLinkModel();
  cmsLinkRenewDetailOffer = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkDetailOffer = this.links.findByCid(json['cidCmsLinkDetailOffer']);
    this.cmsLinkRenewDetailOffer = this.links.findByCid(json['cidCmsLinkRenewDetailOffer']);
  }
}
