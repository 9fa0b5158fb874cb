/*
 * Holds the texts for resetting a PIN and arranges them as a change expects them.
 */
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { Change } from '@app/shell/change/change';

/** The texts of a PIN that goes back to the default one. */
export class ResetPinParentalTamselTvCmsModel extends CmsModuleModel {
  literalTitleResetAutomatico = '';
  literalBotonResetPinAutomatico = '';
  literalSpinnerCambiandoPin = '';
  literalTitleCambioOk = '';
  literalMsjCambioOk = '';
  literalTitleCambioKo = '';
  literalMsjCambioKo = '';

  /**
   * As a getter it reads the fields at each call, not while they still hold their empty initial
   * values. Callers add send to it.
   */
  get changeTexts(): Pick<Change<void>, 'waitText' | 'done' | 'failed'> {
    return {
      waitText: this.literalSpinnerCambiandoPin,
      done: { title: this.literalTitleCambioOk, message: this.literalMsjCambioOk },
      failed: { title: this.literalTitleCambioKo, message: this.literalMsjCambioKo },
    };
  }
}
