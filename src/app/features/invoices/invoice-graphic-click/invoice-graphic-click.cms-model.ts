import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class InvoicesGraphicClickCmsModel extends CmsModuleModel {
  graphic = false;
  eventCategory = '';
  eventAction = '';
  cmsLinkToVerFactura = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkToVerFactura = this.links.findByCid(json['cidCmsLinkToVerFactura']);
  }
}
