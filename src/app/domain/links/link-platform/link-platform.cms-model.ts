import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class LinkPlatformCmsModel extends CmsModuleModel {
  cmsLinkAndroid = new CmsLinkModel();
  cmsLinkIOS = new CmsLinkModel();
  /** For browsers, also that of a phone. */
  cmsLinkMovilizado = new CmsLinkModel();
  /** Customers with unpaid bills get a notice in place of the link's page. */
  unpaid = false;
  literalTitlePopupUnpaid = '';
  literalMessagePopupUnpaid = '';
  /** The users who see the link; nobody listed means everybody. */
  listUser: string[] = [];
  /** False leaves taps to the view around the link. */
  navigation = true;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const users = readText(json['listUser']);
    this.cmsLinkAndroid = this.links.findByCid(json['cidLinkAndroid']);
    this.cmsLinkIOS = this.links.findByCid(json['cidLinkIOS']);
    this.cmsLinkMovilizado = this.links.findByCid(json['cidLinkMovilizado']);
    this.listUser = users ? users.split(',') : [];
    this.navigation = json['navigation'] !== 'false';
  }
}
