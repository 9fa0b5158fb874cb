import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

/** Texts, links and picture of the sign-in page. */
export class LoginBoxCmsModel extends CmsModuleModel {
  loginUserPlaceHolder = '';
  loginPassportPlaceHolder = '';
  loginPasswordPlaceHolder = '';
  loginGoButton = '';
  loginRememberPassword = '';
  loginNewPassword = '';
  literalNewUser = '';
  literalGetPassword = '';
  literalPrivacyPolicy = '';
  literalPrivacyPolicyTooltip = '';
  literalCajaInfoTitulo = '';
  literalCajaInfoPunto1 = '';
  literalCajaInfoPunto2 = '';
  loginErrorMessage = '';
  literalPW3TriesError = '';
  literalUserIdNotValid = '';
  literalUserIdEmpty = '';
  literalPassportEmpty = '';
  literalPasswordEmpty = '';
  literalPasswordAndUserIdEmpty = '';
  literalErrorHupaServer = '';
  weakPasswordAlertTitle = '';
  weakPasswordAlertMess = '';
  literalErrorTitleBlocklist = '';
  literalErrorMessageBlocklist = '';
  literalButtonBlocklist = '';
  urlImageHeaderLogin = '';
  cmsLinkNewPassowrd = new CmsLinkModel();
  cmsLinkPrivacyPolicy = new CmsLinkModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalErrorHupaServer = readText(json['literaErrorHupaServer']);
    this.urlImageHeaderLogin = this.images.findByCid(json['cidImageHeaderLogin']).url;
    this.cmsLinkNewPassowrd = this.links.findByCid(json['cidLinkNewPassword']);
    this.cmsLinkPrivacyPolicy = this.links.findByCid(json['cidLinkPrivacyPolicy']);
  }
}
