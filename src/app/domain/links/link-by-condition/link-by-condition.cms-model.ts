import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export enum LinkCondition {
  /** Only customers with a mobile line see the link. */
  USER_WITH_MOBILE = 'UserWithMobiles',
  /** Everybody sees a link; customers without a landline see another one. */
  USER_WITH_FIXED = 'UserWithFixed',
}

export class LinkByConditionCmsModel extends CmsModuleModel {
  cmsLink = new CmsLinkModel();
  cmsLinkNoCondition = new CmsLinkModel();
  /** One of `LinkCondition`; anything else shows nothing. */
  condition = '';
  /** The link stands in a box of its own, not within the text around it. */
  margin = false;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLink = this.links.findByCid(json['cidLink']);
    this.cmsLinkNoCondition = this.links.findByCid(json['cidLinkNoCondition']);
  }
}
