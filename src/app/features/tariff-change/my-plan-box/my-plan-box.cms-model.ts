import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readRecord } from '@app/shell/json/read-json';

/** What the boxes of a mobile and of a landline share. */
export class MyPlanBoxCmsModel extends CmsModuleModel {
  literalMicroError = '';
  literalViewDetails = '';
  literalMyRate = '';
  cmsLinkMyPlan = new CmsLinkModel();

  /** Whether the page with this number shows the plan also of a line that can't change it. */
  getValueConfigPage(pageCid = ''): boolean {
    return !!readRecord(readRecord(this.jsonField)['configPages'])[pageCid];
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkMyPlan = this.links.findByCid(json['cidLinkMyPlan']);
  }
}
