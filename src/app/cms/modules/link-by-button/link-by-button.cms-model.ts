import { JsonRecord } from '@app/shell/json/read-json';
import { CmsLinkModel } from '../../models/cms-link.model';
import { CmsModuleModel } from '../../models/cms-module.model';

export class LinkByButtonCmsModel extends CmsModuleModel {
  urlLinkButton = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlLinkButton = this.links.findByCid(json['cidLink']);
  }
}
