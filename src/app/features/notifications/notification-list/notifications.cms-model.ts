import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NotificationsCmsModel extends CmsModuleModel {
  literalSpinnerLoading = '';
  microErrorMessage = '';
  literalNoNotifications = '';
  /** How far back the inbox reaches; 0 for all messages. */
  notificacionsForMonths = 0;
  imgNoNotification = new CmsImageModel();
  imgWarning = new CmsImageModel();
  imgError = new CmsImageModel();

  // For customers without a contact phone
  noNotificationsHeader = '';
  updateNumberHeader = '';
  updateNumberHeaderLink = '';
  updateNumberHeaderSecond = '';
  realTimeNotificationsHeader = '';
  realTimeNotificacionesSubheader = '';
  quickAccessHeader = '';
  quickAccessSubheader = '';
  contactUpdateHeader = '';
  contactUpdateSubheader = '';
  updateNumberButton = '';
  imagenClock = new CmsImageModel();
  imagenSkiing = new CmsImageModel();
  imagenAddressBook = new CmsImageModel();
  linkButtonChangeNumberLink = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imgNoNotification = this.images.findByCid(json['cidImgNoNotification']);
    this.imgWarning = this.images.findByCid(json['cidImgWarning']);
    this.imgError = this.images.findByCid(json['cidImgError']);
    this.imagenClock = this.images.findByCid(json['cidImagenClock']);
    this.imagenSkiing = this.images.findByCid(json['cidImagenSkiing']);
    this.imagenAddressBook = this.images.findByCid(json['cidImagenAddressBook']);
    this.linkButtonChangeNumberLink = this.links.findByCid(json['buttonChangeNumberLink']);
  }
}
