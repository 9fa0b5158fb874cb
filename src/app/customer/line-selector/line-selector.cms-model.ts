/*
 * Holds the texts, links and images that the content system delivers for the line selector, with
 * the analytics texts of its chatbot button. `readFields` runs the base class first and then
 * resolves ids from the JSON against the module's own links and images. What comes out is the
 * bar's links, the logo, the notifications link and the chatbot's link and picture.
 */
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class LineSelectorCmsModel extends CmsModuleModel {
  literalErrorTitle = '';
  literalErrorSubtitle = '';
  /** "$1" stands for the customer's name. */
  helloClient = '';
  idCmsLinkNotifications = '';
  cmsLinkNotifications = new CmsLinkModel();
  /** How far back messages count as unread; 0 counts all. */
  notificacionsForMonths = 0;
  cmsLinkLogo = new CmsLinkModel();
  /** The links of the browser's bar. */
  linksHeader: CmsLinkModel[] = [];
  flagVisibilityChatbot = false;
  urlLinkChatbotHead = new CmsLinkModel();
  urlImageChatbot = new CmsImageModel();

  // Analytics of the chatbot button, its category by the active line's profile number
  eventAction = '';
  eventLabel = '';
  eventCategory1 = '';
  eventCategory2 = '';
  eventCategory3 = '';
  eventCategory5 = '';
  eventCategory6 = '';

  getEventCategory(profile: CmsProfile): string {
    // The profile completes the field's name, so 2 reads `eventCategory2`. There is no field for
    // 4, so `readText` would get undefined for it.
    return readText((this as JsonRecord)[`eventCategory${profile}`]);
  }

  protected override readFields(json: JsonRecord): void {
    // Has to come first: the lines below need the links, the images and `idCmsLinkNotifications`
    // already in place.
    super.readFields(json);
    const links = this.links.getAll();
    const idLogo = readText(json['idCmsLinkLogo']);
    this.cmsLinkNotifications = this.links.findByCid(this.idCmsLinkNotifications);
    // With links 1, 2 and 3 and the logo on 3, the bar gets 1 and 2. Links without an id are
    // dropped too, while the notifications link stays.
    this.linksHeader = links.filter((link) => link.cid && link.cid !== idLogo);
    this.cmsLinkLogo = links.find((link) => link.cid === idLogo) ?? new CmsLinkModel();
    // Fills a gap only: an image that the link brings itself wins over the module's logo image.
    this.cmsLinkLogo.urlCmsImage ||= this.images.findByCid(json['cidImagenLogo']).url;
    this.urlLinkChatbotHead = this.links.findByCid(json['cidLinkChatbotHead']);
    this.urlImageChatbot = this.images.findByCid(json['cidImageChatbot']);
  }
}
