import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class MyCustomOffersDetailsCmsModel extends CmsModuleModel {
  literalLinea = '';
  literalServicio = '';
  literalEstado = '';
  literalInformado = '';
  literalEnCurso = '';
  literalLegalConditions = '';
  literalBotonActivar = '';
  literalSpinnerContract = '';
  literalContractTitle = '';
  literalOKContractSubtitle = '';
  literalKOContractSubtitle = '';
  literalCrmErrorTitle = '';
  literalCrmErrorSubtitle = '';
  /** The state of a campaign whose order is under way. */
  literalCodSapDisabled = '';
  /** Pairs of product and picture. */
  campaignBanners = '';
}
