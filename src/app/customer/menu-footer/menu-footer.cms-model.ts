/*
 * Reads the two link lists at the foot of the dashboard from the CMS module, 'Enlaces' and
 * 'MenuMosca', filling the existing lists rather than replacing them.
 */
import { JsonRecord } from '@app/shell/json/read-json';
import { CmsBaseModel } from '@app/cms/models/cms-base.model';
import { CmsLinkListModel } from '@app/cms/models/cms-link.model';

export class MenuFooterCmsModel extends CmsBaseModel {
  readonly menuFooterLinks = new CmsLinkListModel();
  /** What the floating button offers. */
  readonly menuFabLinks = new CmsLinkListModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.menuFooterLinks.deserializeCmsData(json['Enlaces']);
    this.menuFabLinks.deserializeCmsData(json['MenuMosca']);
  }
}
