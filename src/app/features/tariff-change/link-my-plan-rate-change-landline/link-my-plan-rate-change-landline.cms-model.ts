import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { MyPlanBoxCmsModel } from '../my-plan-box/my-plan-box.cms-model';

export class LinkMyPlanRateChangeLandlineCmsModel extends MyPlanBoxCmsModel {
  /** The packages that are offered a change, between commas. */
  arrayProductsToShowLink = '';
  cmsLinkChangeRateLandline = new CmsLinkModel();
  cmsImageLinkRateChangeLandline = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkChangeRateLandline = this.links.findByCid(json['cidLinkChangeRateLandline']);
    this.cmsImageLinkRateChangeLandline = this.images.findByCid(json['cidImageLinkRateChangeLandline']);
  }
}
