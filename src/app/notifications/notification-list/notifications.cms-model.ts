import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readNumber, readText } from '@app/shell/json/read-json';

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
    const image = (key: string) => this.images.findByCid(readText(json[key]));
    this.notificacionsForMonths = readNumber(json['notificacionsForMonths']);
    this.imgNoNotification = image('cidImgNoNotification');
    this.imgWarning = image('cidImgWarning');
    this.imgError = image('cidImgError');
    this.imagenClock = image('cidImagenClock');
    this.imagenSkiing = image('cidImagenSkiing');
    this.imagenAddressBook = image('cidImagenAddressBook');
    this.linkButtonChangeNumberLink = this.links.findByCid(readText(json['buttonChangeNumberLink']));
  }
}
