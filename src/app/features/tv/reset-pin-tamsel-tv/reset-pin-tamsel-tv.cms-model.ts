import { ResetPinParentalTamselTvCmsModel } from '../reset-pin-parental-tamsel-tv/reset-pin-parental-tamsel-tv.cms-model';

/** The TV's PIN can be reset as the parental one is, and also be chosen. */
export class ResetPinTamselTvCmsModel extends ResetPinParentalTamselTvCmsModel {
  literalTitleResetManual = '';
  textoBody = '';
  literalBotonResetPinManual = '';
  literalPin = '';
  literarConfirmacionPin = '';
  pinPlaceHolder = '';
  pinConfirmPlaceHolder = '';
  literalMsjInvalidPin = '';
  literalNoLength = '';
  literalNoMatch = '';
  literalTitleRepitePin = '';
  literalMsjRepitePin = '';
}
