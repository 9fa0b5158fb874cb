import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** What customers read before they sign out, with a promotion to keep them. */
export class ModalLogoutPomelCmsModel extends CmsModuleModel {
  literalTitleHeader = '';
  /** The notice of a sign-out, and its button. */
  message = '';
  button = '';
  /** The notice of leaving the app, and its button. */
  logoutQuestion = '';
  literalYes = '';
  /** The module itself shows the promotion and the button on its page. */
  show = false;
  image = new CmsImageModel();
  link = new CmsLinkModel();
  /** In a web browser this page takes the place of the notice. */
  linkMovilizado = new CmsLinkModel();
  linkPromotionsPomel = new CmsLinkModel();
  eventCategoryCloseSession = '';
  eventActionCloseSession = '';
  eventLabelCloseSession = '';
  eventCategoryCloseSessionApp = '';
  eventActionCloseSessionApp = '';
  eventLabelCloseSessionApp = '';
  eventCategoryCloseApp = '';
  eventActionCloseApp = '';
  eventLabelCloseApp = '';
  eventCategoryLoadModal = '';
  eventActionLoadModal = '';
  eventLabelLoadModal = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.image = this.images.findByCid(json['cidImage']);
    this.link = this.links.findByCid(json['cidLink']);
    this.linkMovilizado = this.links.findByCid(json['cidLinkMovilizado']);
    this.linkPromotionsPomel = this.links.findByCid(json['cidUrlPomelPromotions']);
  }
}
