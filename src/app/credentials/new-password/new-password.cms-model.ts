/*
 * Holds the editor's texts and images for the screen that takes a new password. Reading the module
 * also collects the texts for single error codes, which getLiteral then looks up.
 */
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readFlag } from '@app/shell/json/read-json';
import { readErrorTexts } from '../recovery/error-texts';

/**
 * The local password rules forbid none of these. Keep the two in step, or the hint names a symbol
 * that is then refused.
 */
const SYMBOLS = '. - _ ! ? / @';

export class NewPasswordCmsModel extends CmsModuleModel {
  literalLogoSubtitle = '';
  /** The rules; the symbols that are allowed follow when the editor says so. */
  literalInfoUser = '';
  literalPassPlaceHolder = '';
  literalPassConfirmPlaceHolder = '';
  literalButtonContinue = '';
  literalSpinner = '';
  literalMsgInvalidPassword = '';
  literalMsgInvalidPassword2 = '';
  literalMsgInvalidPassword3 = '';
  literalMsgRepitePassword = '';
  literalWeakPassword = '';
  literalMsgChangeKo = '';
  literalTitleChangeOk = '';
  literalMsgChangeOk = '';
  urlImageHeader = '';
  urlLockIcon = '';
  private errorTexts: ReadonlyMap<number, string> = new Map();

  /** What to say when the backend refuses the password. */
  getLiteral(code: number | undefined): string {
    // A code without a text of its own gets the general one; a missing code is looked up as NaN.
    return this.errorTexts.get(code ?? NaN) ?? this.literalMsgChangeKo;
  }

  protected override readFields(json: JsonRecord): void {
    // Goes first, since the lines below look up images and append to a text.
    super.readFields(json);
    this.urlImageHeader = this.images.findByCid(json['cidImagenHeaderPassword']).url;
    this.urlLockIcon = this.images.findByCid(json['cidLockIcon']).url;
    if (readFlag(json['enableSymbolLiteral'], 'true')) this.literalInfoUser += ` ${SYMBOLS}`;
    this.errorTexts = readErrorTexts(json, 'literalError_');
  }
}
