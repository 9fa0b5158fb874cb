import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readCommaList } from '@app/shell/json/read-json';

export class FriendPlanGuestDiscountCmsModel extends CmsModuleModel {
  currentDiscountI = '';
  literalConcept = '';
  restDiscountActivo = '';
  restDiscountFinalizado = '';
  restDiscountCancelado = '';
  statusEN_CURSO = '';
  /** The period under which the backend files what the customer gets as a guest. */
  promocionalGuests = '';
  /** Also show a discount that is not in the list yet, if its state holds `listStatus`. */
  callCRM = false;
  listStatus = '';
  /** Who may see the box; everybody while it is empty. */
  listDNI: string[] = [];
  linkMoreInfo = new CmsLinkModel();
  iconInfo = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkMoreInfo = this.links.findByCid(json['cidLinkMoreInfo']);
    this.iconInfo = this.images.findByCid(json['cidIconInfo']);
    this.listDNI = readCommaList(json['listDNI']);
  }
}
