import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ListLinkLandLineCmsModel extends CmsModuleModel {
  cmsLinkTv = new CmsLinkModel();
  cmsLinkAdsl = new CmsLinkModel();
  cmsLinkMovil = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkTv = this.links.findByCid(json['cidCmsLinkTV']);
    this.cmsLinkAdsl = this.links.findByCid(json['cidCmsLinkAdsl']);
    this.cmsLinkMovil = this.links.findByCid(json['cidCmsLinkMovil']);
  }
}
