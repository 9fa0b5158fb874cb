import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NodrevoWifiListCmsModel extends CmsModuleModel {
  literalWifiConnections = '';
  literalWifiDesc = '';
  literalWifiActivated = '';
  literalWifiDeactivated = '';
  literalError = '';
  literalRouterError = '';
  linkWifiListEdit = new CmsLinkModel();
  linkWifiSchedule = new CmsLinkModel();
  iconWifiOk = new CmsImageModel();
  iconWifiKo = new CmsImageModel();
  scheduleActive = false;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkWifiListEdit = this.links.findByCid(json['cidLinkWifiListEdit']);
    this.linkWifiSchedule = this.links.findByCid(json['cidLinkWifiSchedule']);
    this.iconWifiOk = this.images.findByCid(json['cidIconWifiOk']);
    this.iconWifiKo = this.images.findByCid(json['cidIconWifiKo']);
  }
}
