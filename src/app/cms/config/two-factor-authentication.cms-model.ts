import { JsonRecord, readNumber, readText } from '@app/shell/json/read-json';
import { CmsImageModel } from '../models/cms-image.model';
import { CmsModuleModel } from '../models/cms-module.model';

/**
 * Texts and limits of the code that confirms a protected change. Its `jsonField` holds the error texts by step
 * and code (`codeErrors`) and the label and key of each operation (`transaction`, `transactionKey`).
 */
export class TwoFactorAuthenticationCmsModel extends CmsModuleModel {
  titleGeneric = '';
  titleError = '';
  titleGenericErrorProcessed = '';
  titleVerifyOk = '';
  btnVerify = '';
  btnClose = '';
  btnRetry = '';
  btnGenerateOtherCode = '';
  literalError = '';
  literalEmailError = '';
  literalVerify = '';
  literalVerifyEmail = '';
  literalFixedEmail = '';
  literalVerifyEmailKoTime = '';
  literalMessageSelected = '';
  literalVerifyCodeOk = '';
  literalKoGeneric = '';
  placeHolderToken = '';
  /** The backend sends codes of this length; no page changes it. */
  readonly maxLengthToken = 8;
  /** Days that an e-mail address must have stood unchanged before it may receive a code. */
  timeEmailFixed = '';

  // The step that guards the data of a new eSIM
  literalTitleFirstModalVerification = '';
  literalButtonFirstModalVerification = '';
  literalBodySecondModalVerification = '';
  literalTitleThirdModalVerification = '';
  literalBodyThirdModalVerification = '';
  literalButtonThirdModalVerification = '';
  literalHeadVerifyEmailSms = '';
  literalVerifyEmailSms = '';
  literalLinesSendData = '';
  literalEmailVerificacion = '';
  literalPhoneVerificacion = '';
  literalPortableVerificacion = '';
  literalGetPhonesOrEmailQmxError400 = '';
  literalGetPhonesOrEmailQmxError500 = '';
  literalValidateTokenError101 = '';
  literalValidateTokenError102 = '';
  literalValidateTokenError103 = '';
  literalValidateTokenError500 = '';
  imagenMailVerificacion = new CmsImageModel();
  imagenTelefonoVerificacion = new CmsImageModel();
  imagenPortableVerificacion = new CmsImageModel();
  /** The backend's error code for a wrong eSIM code. */
  error_validate_token_invalid_esim: number | null = null;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const image = (key: string) => this.images.findByCid(readText(json[key]));
    this.imagenMailVerificacion = image('cidImagenMailVerificacion');
    this.imagenTelefonoVerificacion = image('cidImagenTelefonoVerificacion');
    this.imagenPortableVerificacion = image('cidImagenPortableVerificacion');
    this.error_validate_token_invalid_esim = readNumber(json['error_validate_token_invalid_esim'], NaN) || null;
  }
}
