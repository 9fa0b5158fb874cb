import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ShareGigasButtonCmsModel extends CmsModuleModel {
  buttonTitle = '';
  url = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.url = this.links.findByCid(json['linkCid']);
  }
}
