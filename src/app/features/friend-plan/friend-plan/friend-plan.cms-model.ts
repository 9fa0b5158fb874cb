import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class FriendPlanCmsModel extends CmsModuleModel {
  iconMas = '';
  iconMenos = '';
  subtitleDiscountI = '';
  subtitleDiscountIII = '';
  literalDiscount = '';
  currentDiscountI = '';
  currentDiscountII = '';
  finishedDiscount = '';
  canceledDiscountI = '';
  canceledDiscountII = '';
  noDiscount = '';
  literalMicroError = '';
  /** The period under which the backend files what the customer gets as a guest. */
  promocionalPeriodInvitado = '';
  linkMoreInfoStatus = new CmsLinkModel();
  urlIconInfoDefault = new CmsImageModel();
  urlIconInfo = new CmsImageModel();
  urlIconAlert = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkMoreInfoStatus = this.links.findByCid(json['cidMoreInfoStatus']);
    this.urlIconInfoDefault = this.images.findByCid(json['cidIconInfoDefault']);
    this.urlIconInfo = this.images.findByCid(json['cidIconInfo']);
    this.urlIconAlert = this.images.findByCid(json['cidIconAlert']);
  }
}
