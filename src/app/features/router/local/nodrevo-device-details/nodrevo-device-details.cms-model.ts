/*
 * Holds the texts and the two links of the device page, the links being looked up by the ids in
 * the JSON once the base class has read its part.
 */
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NodrevoDeviceDetailsCmsModel extends CmsModuleModel {
  literalConnected = '';
  literalSubtitle = '';
  cmsLinkEditDevice = new CmsLinkModel();
  linkPlaniDevice = new CmsLinkModel();
  /**
   * Shows the schedule link and gives the card its list style.
   */
  scheduleActive = false;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkEditDevice = this.links.findByCid(json['cidLinkEditDevice']);
    this.linkPlaniDevice = this.links.findByCid(json['cidLinkPlaniDevice']);
  }
}
