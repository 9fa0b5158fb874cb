import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class FriendPlanTextCmsModel extends CmsModuleModel {
  literalLegalConditions = '';
  literalMoreInfo = '';
  linkLegalConditions = new CmsLinkModel();
  linkMoreInfo = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkLegalConditions = this.links.findByCid(json['cidLegalConditions']);
    this.linkMoreInfo = this.links.findByCid(json['cidMoreInfo']);
  }
}
