/*
 * Holds the texts, images and links of the screen that asks for a document. Texts start empty and
 * links start as blank models, so the screen has values to read before the CMS content arrives.
 */
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class UserNewPasswordCmsModel extends CmsModuleModel {
  literalNewPassword = '';
  literalInfoSecurity = '';
  literalInfoUser = '';
  loginUserPlaceHolderDocument = '';
  loginUserPlaceHolder = '';
  loginPassportPlaceHolder = '';
  literalButtonContinue = '';
  literalSpinner = '';
  literalCajaInfoTitulo = '';
  literalCajaInfoPunto1 = '';
  literalCajaInfoPunto2 = '';
  literalUserIdEmpty = '';
  literalPassportEmpty = '';
  literalUserIdNotValid = '';
  literalErrorCliente = '';
  literalErrorMicro = '';
  /** The backend's error code for a document that is no customer's. */
  codeNoClient = '';
  urlImageHeader = '';
  urlLockIcon = '';
  urlLinkVerifyMobile = new CmsLinkModel();
  urlLinkVerifyEmail = new CmsLinkModel();

  /**
   * The JSON names images and links only by content id, so these four fields are looked up here in
   * the module's own images and links.
   */
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlImageHeader = this.images.findByCid(json['cidImagenHeaderPassword']).url;
    this.urlLockIcon = this.images.findByCid(json['cidLockIcon']).url;
    this.urlLinkVerifyMobile = this.links.findByCid(json['cidLinkVerifyMobile']);
    this.urlLinkVerifyEmail = this.links.findByCid(json['cidLinkVerifyEmail']);
  }
}
