import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class MultiDeviceAccessCmsModel extends CmsModuleModel {
  /** HTML in a card, plain text otherwise. */
  literalText = '';
  flagIsCard = false;
  cmsImgTop = new CmsImageModel();
  linkGooglePlay = new CmsLinkModel();
  linkIosMarket = new CmsLinkModel();
  linkHuaweiMarket = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImgTop = this.images.findByCid(json['cidImgTop']);
    this.linkGooglePlay = this.links.findByCid(json['cidImgEnlaceAndroid']);
    this.linkIosMarket = this.links.findByCid(json['cidImgEnlaceIos']);
    this.linkHuaweiMarket = this.links.findByCid(json['cidImgEnlaceHuawei']);
  }
}
