import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class LinkMultilineRateChangeCellphoneCmsModel extends CmsModuleModel {
  /** The components whose holders get the link, between commas. */
  arrayProductsToShowLink = '';
  cmsLinkChangeRateCellphone = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkChangeRateCellphone = this.links.findByCid(json['cidLinkChangeRate']);
  }
}
