import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class EnergyContractingCmsModel extends CmsModuleModel {
  /** The characteristic, and its value, of a customer who has energy with the brand. */
  literalEnergyCustomerView = '';
  literalEnergyCustomerViewValue = '';
  literalSpinner = '';
  linkBrivonaEnergy = new CmsLinkModel();
  cmsLinkBannerExternalPage = new CmsLinkModel();
  imageBanner = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkBrivonaEnergy = this.links.findByCid(json['cidBrivonaEnergy']);
    this.cmsLinkBannerExternalPage = this.links.findByCid(json['cidLinkBannerExternalPage']);
    this.imageBanner = this.images.findByCid(json['cidImageBanner']);
  }
}
