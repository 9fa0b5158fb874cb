import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class ChangePassTamselTvCmsModel extends CmsModuleModel {
  literalPass = '';
  literarConfirmacionPass = '';
  passPlaceHolder = '';
  passConfirmPlaceHolder = '';
  literalBotonChangePass = '';
  literalNoSymbols = '';
  literalNoLength = '';
  literalNoMatch = '';
  literalSpinnerCambiandoPass = '';
  literalTitleCambioOk = '';
  literalMsjCambioOk = '';
  literalTitleCambioKo = '';
  literalMsjCambioKo = '';
}
