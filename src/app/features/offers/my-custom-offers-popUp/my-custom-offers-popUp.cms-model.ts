import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyCustomOffersPopUpCmsModel extends CmsModuleModel {
  popUpTitle = '';
  popUpSubtitle = '';
  priorityCampaignTitle = '';
  priorityCampaignSubtitle = '';
  literalOkAlert = '';
  literalKoAlert = '';
  /** Milliseconds until the notice closes by itself; 0 for never. */
  popUpTimeout = 0;
  /** The product whose offer gets an alert of its own. */
  priorityCampaignCode = '';
  linkToCmsPage = new CmsLinkModel();
  cmsLinkDetailOffer = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkToCmsPage = this.links.findByCid(json['idLinkToCmsPage']);
    this.cmsLinkDetailOffer = this.links.findByCid(json['cidCmsLinkDetailOffer']);
  }
}
