import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ChangeRateLinkConfig } from '@app/domain/products/rates/link-change-rate.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { MyPlanBoxCmsModel } from '../my-plan-box/my-plan-box.cms-model';

export class LinkMyPlanRateChangeCellphoneCmsModel extends MyPlanBoxCmsModel implements ChangeRateLinkConfig {
  arrayProductsToShowLinkMonolineAdditionalLine = '';
  arrayProductsToShowLinkMultiline = '';
  cmsLinkChangeRateCellphoneMonolineAdditionalLine = new CmsLinkModel();
  cmsLinkChangeRateCellphoneMultiline = new CmsLinkModel();
  cmsImageLinkRateChangeCellphone = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsLinkChangeRateCellphoneMonolineAdditionalLine = this.links.findByCid(
      json['cidLinkChangeRateCellphoneMonolineAdditionalLine'],
    );
    this.cmsLinkChangeRateCellphoneMultiline = this.links.findByCid(json['cidLinkChangeRateCellphoneMultiline']);
    this.cmsImageLinkRateChangeCellphone = this.images.findByCid(json['cidImageLinkRateChangeCellphone']);
  }
}
