import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class LinkSimCmsModel extends CmsModuleModel {
  literalLinkTitle = '';
  literalTimeAvailable = '';
  /** The ids of the pages on which the list loads, each followed by a comma. */
  pages = '';
  urlActivateSim = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlActivateSim = this.links.findByCid(json['cidActivateSim']);
  }
}
