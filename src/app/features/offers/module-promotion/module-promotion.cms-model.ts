import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ModulePromotionCmsModel extends CmsModuleModel {
  literalTitlePromotion = '';
  literalButtonRejectOffer = '';
  literalButtonAcceptOffer = '';
  literalLoading = '';
  literalErrorMicroTitle = '';
  literalErrorMicro = '';
  literalOkMicroTitle = '';
  literalOkMicro = '';
  literalPromotionAccepted = '';
  linkToRejectPromotion = new CmsLinkModel();
  promotionalImage = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkToRejectPromotion = this.links.findByCid(json['cidLinkRejectPromotion']);
    this.promotionalImage = this.images.findByCid(json['cidPromotionalImage']);
  }
}
