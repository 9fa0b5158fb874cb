import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class LinkShareGigasCmsModel extends CmsModuleModel {
  cmsLinkShareGigas = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkShareGigas = this.links.findByCid(json['cidLinkShareGigas']);
  }
}
