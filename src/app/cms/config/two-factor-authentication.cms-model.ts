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
  /** By their keys, which end in the backend's code: `literalValidateTokenError101`, `literalGetPhonesOrEmailQmxError500`. */
  errorTexts: Partial<Record<string, string>> = {};
  imagenMailVerificacion = new CmsImageModel();
  imagenTelefonoVerificacion = new CmsImageModel();
  imagenPortableVerificacion = new CmsImageModel();
  /** The backend's error code for a wrong eSIM code. */
  error_validate_token_invalid_esim: number | null = null;

  /** The backend sends codes of this length; no page changes it. */
  get maxLengthToken(): number {
    return 8;
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const errorKeys = Object.keys(json).filter((key) => /Error\d+$/.test(key));
    this.errorTexts = Object.fromEntries(errorKeys.map((key) => [key, readText(json[key])]));
    this.imagenMailVerificacion = this.images.findByCid(json['cidImagenMailVerificacion']);
    this.imagenTelefonoVerificacion = this.images.findByCid(json['cidImagenTelefonoVerificacion']);
    this.imagenPortableVerificacion = this.images.findByCid(json['cidImagenPortableVerificacion']);
    this.error_validate_token_invalid_esim = readNumber(json['error_validate_token_invalid_esim'], NaN) || null;
  }
}
