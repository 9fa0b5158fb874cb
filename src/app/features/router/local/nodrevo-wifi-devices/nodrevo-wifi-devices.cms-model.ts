import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NodrevoWifiDevicesCmsModel extends CmsModuleModel {
  literalConnected = '';
  literalSubtitle = '';
  literalInternet = '';
  literalError = '';
  literalRouterError = '';
  cmsLinkDetailDevice = new CmsLinkModel();
  imgIconFijoMagenta = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkDetailDevice = this.links.findByCid(json['cidLinkDetailDevice']);
    this.imgIconFijoMagenta = this.images.findByCid(json['cidIconFijoMagenta']);
  }
}
