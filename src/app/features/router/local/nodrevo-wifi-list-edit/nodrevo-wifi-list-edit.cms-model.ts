import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NodrevoWifiListEditCmsModel extends CmsModuleModel {
  literalEditWifi = '';
  literalWifi = '';
  literalWifiActivated = '';
  literalWifiDeactivated = '';
  literalDisableWifiTitle = '';
  literalDisableWifiMessage = '';
  literalDisableWifiOk = '';
  literalDisableWifiCancel = '';
  literalDisableWifiActivating = '';
  literalDisableWifiDeactivating = '';
  literalRouterDisconnectedTitle = '';
  literalRouterDisconnected = '';
  literalRouterGetInfoTitle = '';
  literalRouterGetInfo = '';
  literalPassword = '';
  literalButtonEdit = '';
  literalSharePass1 = '';
  literalSharePassBold = '';
  literalSharePassLink = '';
  popupTitleErrorPass = '';
  popupMsgErrorPass = '';
  /** Belongs to the question before one band is switched off where the other sends the same name. */
  literalOtherBand = `Tu router tiene otra red «$1», que sigue encendida: tus dispositivos pueden pasarse a ella. Para
    apagarla también, ve a «Mi Wi-Fi», «Mis redes».`;
  linkWifiListEdit = new CmsLinkModel();
  iconWifiOk = new CmsImageModel();
  iconWifiKo = new CmsImageModel();
  iconWhatsapp = new CmsImageModel();
  iconPencil = new CmsImageModel();
  /** The address of a new message; its text follows. The editors write it without the "=". */
  urlWhatsaap = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.linkWifiListEdit = this.links.findByCid(json['cidLinkWifiListEdit']);
    this.iconWifiOk = this.images.findByCid(json['cidIconWifiOk']);
    this.iconWifiKo = this.images.findByCid(json['cidIconWifiKo']);
    this.iconWhatsapp = this.images.findByCid(json['cidIconWhatsapp']);
    this.iconPencil = this.images.findByCid(json['cidIconPencil']);
    this.urlWhatsaap = `${this.urlWhatsaap || 'https://wa.me/?text'}=`;
  }
}
