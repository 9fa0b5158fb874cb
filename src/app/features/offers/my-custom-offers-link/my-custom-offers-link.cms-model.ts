import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MyCustomOffersLinkCmsModel extends CmsModuleModel {
  literalLinkTitle = '';
  literalLinkText = '';
  cmsLinkOffers = new CmsLinkModel();
  cmsImageOffers = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkOffers = this.links.findByCid(json['cidCmsLinkOffers']);
    this.cmsImageOffers = this.images.findByCid(json['cidCmsImageOffers']);
  }
}
