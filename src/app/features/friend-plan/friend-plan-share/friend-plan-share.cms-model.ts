import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class FriendPlanShareCmsModel extends CmsModuleModel {
  literalButtonEmail = '';
  literalButtonWhatsApp = '';
  linkEmail = new CmsLinkModel();
  linkWhatsApp = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkEmail = this.links.findByCid(json['cidLinkEmail']);
    this.linkWhatsApp = this.links.findByCid(json['cidLinkWhatsApp']);
  }
}
