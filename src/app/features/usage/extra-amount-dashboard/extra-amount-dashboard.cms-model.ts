import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ExtraAmountDashboardCmsModel extends CmsModuleModel {
  /** Whether the row shows. */
  link = false;
  /** Ids of the pages on which phones don't show the row. */
  pagesShowOnlyWeb = '';
  cmsLinkToDetailedPage = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkToDetailedPage = this.links.findByCid(json['idCmsLinkDetailedUsagePage']);
  }
}
