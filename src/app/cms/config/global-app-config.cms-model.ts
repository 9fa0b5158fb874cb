import { JsonRecord, readFlag, readNumber, readText } from '@app/shell/json/read-json';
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
  networkErrorTitle = '';
  networkErrorDescription = '';
  networkErrorRetry = '';
  networkErrorExit = '';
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
    const link = (key: string) => this.links.findByCid(readText(json[key]));
    const image = (key: string) => this.images.findByCid(readText(json[key]));

    this.literalLoadingLogin = readText(json['literalLoadingDashboard']);
    this.flagIdSession = readFlag(json['flagIdSession'] ?? true, 'true');
    this.timeoutAutoLoginSessionId = readNumber(json['timeoutAutoLoginSessionId'], 3500);
    this.showAlertDirectUpdate = readFlag(json['showAlertDirectUpdate'], 'true');
    this.showLinkChatbot = json['showLinkChatbot'] === 'true';

    this.imageLogoBrivonaWhite = image('cidLogoWhite');
    this.imageMobile = image('cidImageMobile');
    this.imageNoLoggado = image('cidImageNoLoggado');
    this.notificationsConfigCmsLink = link('cidNotificacionsConfigLink');
    this.linkChatbot = link('cidLinkChatbot');
    this.urlGoogleStoreAppLink = link('cidUrlGoogleStoreApp');
    this.urlHuaweiStoreAppLink = link('cidUrlHuaweiStoreApp');
    this.urlIosStoreAppLink = link('cidUrlIosStoreApp');
  }
}
