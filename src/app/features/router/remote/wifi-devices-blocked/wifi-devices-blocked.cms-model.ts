import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WifiDevicesBlockedCmsModel extends CmsModuleModel {
  literalMicroError = '';
  literalNoDevicesBlocked = '';
  urlCmsDevicesBlocked = new CmsLinkModel();
  iconPhoneBlocked = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlCmsDevicesBlocked = this.links.findByCid(json['cidLinkDevices']);
    this.iconPhoneBlocked = this.images.findByCid(json['cidIconPhone']);
  }
}
