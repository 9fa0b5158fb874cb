import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { readErrorTexts } from '../recovery/error-texts';

export class TokenPasswordCmsModel extends CmsModuleModel {
  literalLogoSubtitle = '';
  literalInsertCode = '';
  literalButtonContinue = '';
  resendCode = '';
  literalBoxInfo1 = '';
  literalBoxInfo2 = '';
  literalSpinnerResendCode = '';
  literalSpinnerValidate = '';
  literalErrorSend = '';
  literalTokenIncorrect = '';
  literalErrorValidateMicro = '';
  /** The backend's error code for a contact that is not the customer's, and what to say then. */
  codeErrorDocument = '';
  literalTitleErrorSend = '';
  literalErrorDocument = '';
  urlImageHeader = '';
  urlLockIcon = '';
  urlLinkNewPassword = new CmsLinkModel();
  private errorTexts: ReadonlyMap<number, string> = new Map();

  /** What to say to a backend error of the check. */
  getLiteral(code: number | undefined): string {
    return this.errorTexts.get(code ?? NaN) ?? this.literalErrorValidateMicro;
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlImageHeader = this.images.findByCid(json['cidImagenHeaderPassword']).url;
    this.urlLockIcon = this.images.findByCid(json['cidLockIcon']).url;
    this.urlLinkNewPassword = this.links.findByCid(json['cidLinkNewPassword']);
    this.errorTexts = readErrorTexts(json, 'literalErrorToken_');
  }
}
