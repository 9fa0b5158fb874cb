import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WifiDevicesConnectedCmsModel extends CmsModuleModel {
  literalLinea = '';
  literalConnected = '';
  literalNoDevicesConnected = '';
  literalMicroError = '';
  urlCmsDevices = new CmsLinkModel();
  iconPhone = new CmsImageModel();
  iconWifi = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlCmsDevices = this.links.findByCid(json['cidLinkDevices']);
    this.iconPhone = this.images.findByCid(json['cidIconPhone']);
    this.iconWifi = this.images.findByCid(json['cidIconWifi']);
  }
}
