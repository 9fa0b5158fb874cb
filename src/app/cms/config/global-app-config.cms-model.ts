import { JsonRecord, readText } from '@app/shell/json/read-json';
import { CmsImageModel } from '../models/cms-image.model';
import { CmsLinkModel } from '../models/cms-link.model';
import { CmsModuleModel } from '../models/cms-module.model';

/** Texts, images, links and settings that belong to no single screen. */
export class GlobalAppConfigCmsModel extends CmsModuleModel {
  // Sign-in and sign-out
  literalLoginUser = '';
  literalLoadingLogin = '';
  literalAutologinErrorTitle = '';
  literalAutologinErrorDescription = '';
  titleErrorCustomerView = '';
  literalErrorCustomerView = '';
  literalMaintenanceTitle = '';
  literalMaintenanceSubtitle = '';
  literalLoginLogoSubtitle = '';
  literalLogoutTitle = '';
  literalLogoutMessage = '';
  literalLogoutOkButton = '';
  literalLogoutCancelButton = '';
  literalLogoutSpinner = '';
  /** This notice shows without a network, when the CMS may not have said anything yet. */
  networkErrorTitle = 'No hay conexión a internet.';
  networkErrorDescription = 'Compruebe la conexión a internet de su dispositivo';
  networkErrorRetry = 'Reintentar';
  networkErrorExit = 'Salir';
  networkErrorOk = 'Ok';
  imageLogoBrivonaWhite = new CmsImageModel();
  /** Sign-in sends the device-risk session id, except for the documents listed in `listDniIdSession`. */
  flagIdSession = true;
  listDniIdSession = '';
  /** How long sign-in waits for the device-risk answer, in milliseconds. */
  timeoutAutoLoginSessionId = 3500;

  // Shell
  literalExitAppTitle = '';
  literalExitAppDescription = '';
  literalLoadingPage = '';
  literalChangeUserLine = '';
  notificationsConfigCmsLink = new CmsLinkModel();

  // Menus and dashboard; lists of numbers are texts that their readers search
  sideMenuPublicHeaderTitle = '';
  sideMenuStartCid = '';
  sideMenuLogoutCid = '';
  sideMenuRateAppCid = '';
  sideMenuhighlightItem = '';
  menuFooterFakeCmsLinkCid = '';
  listModuleClientWithoutServices = '';
  listModuleClientBaja = '';
  browserBannerDate = '';
  imageMobile = new CmsImageModel();
  imageNoLoggado = new CmsImageModel();

  // Rating the app
  literalDoYouLikeAppTitle = '';
  literalRateAppTitle = '';
  literalProposalAppTitle = '';
  literalOptionRateAppMessage = '';
  literalOptionImageRateApp = '';
  literalOptionProposalMessage = '';
  literalOptionProposalMessage2 = '';
  literalOptionComentApp = '';
  literalOptionRateApp = '';
  literalOptionCloseRateApp = '';
  literalOptionDontAsk = '';
  literalOptionLater = '';
  literalBtnSend = 'Continuar';
  literalCallSupport = '';
  literalInfoBeforeFeedback = '';
  literalTitileInfoBeforeFeedback = '';
  emailRateApp = '';
  dateForceRateApp = '';
  showLinkChatbot = false;
  linkChatbot = new CmsLinkModel();
  urlGoogleStoreAppLink = new CmsLinkModel();
  urlHuaweiStoreAppLink = new CmsLinkModel();
  urlIosStoreAppLink = new CmsLinkModel();

  // Updates of the app and of its web resources
  titleAlertDirectUpdate = '';
  messageAlertDirectUpdate = '';
  buttonTextAlertDirectUpdate = '';
  showAlertDirectUpdate = false;
  updateMessageTitle = '';
  updateMessage = '';
  updateButtonOk = '';
  updateButtonKo = '';
  currentVersion = '';
  urlUpdateApp = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalLoadingLogin = readText(json['literalLoadingDashboard']);
    this.imageLogoBrivonaWhite = this.images.findByCid(json['cidLogoWhite']);
    this.imageMobile = this.images.findByCid(json['cidImageMobile']);
    this.imageNoLoggado = this.images.findByCid(json['cidImageNoLoggado']);
    this.notificationsConfigCmsLink = this.links.findByCid(json['cidNotificacionsConfigLink']);
    this.linkChatbot = this.links.findByCid(json['cidLinkChatbot']);
    this.urlGoogleStoreAppLink = this.links.findByCid(json['cidUrlGoogleStoreApp']);
    this.urlHuaweiStoreAppLink = this.links.findByCid(json['cidUrlHuaweiStoreApp']);
    this.urlIosStoreAppLink = this.links.findByCid(json['cidUrlIosStoreApp']);
  }
}
