import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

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
    const link = (key: string) => this.links.findByCid(readText(json[key]));
    this.show = json['show'] === 'true';
    this.image = this.images.findByCid(readText(json['cidImage']));
    this.link = link('cidLink');
    this.linkMovilizado = link('cidLinkMovilizado');
    this.linkPromotionsPomel = link('cidUrlPomelPromotions');
  }
}
