import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** What every module of a tariff change has: each of its screens shows a plan. */
export class PlanCardCmsModel extends CmsModuleModel {
  literalDataLoading = '';
  literalMicroError = '';
  literalErrorTitle = '';
  literalLandline = '';
  literalMobile = '';
  literalCurrency = '';
  iconLandline = new CmsImageModel();
  iconMobile = new CmsImageModel();
  errorImage = new CmsImageModel();

  get errorText(): string {
    return [this.literalErrorTitle, this.literalMicroError].filter(Boolean).join('<br>');
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.iconLandline = this.images.findByCid(json['cidIconLandline']);
    this.iconMobile = this.images.findByCid(json['cidIconMobile']);
    this.errorImage = this.images.findByCid(json['cidErrorImage']);
  }
}
