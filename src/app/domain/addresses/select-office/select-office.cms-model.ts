import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class SelectOfficeCmsModel extends CmsModuleModel {
  /** All that the page shows when it was opened for no line. */
  literalGeneralError = '';
  literalSubtitle = '';
  literalPostalCode = '';
  literalButtonSearch = '';
  literalErrorPostalCode = '';
  literalLoadingOffices = '';
  literalNoOffices = '';
  literalMicroError = '';
  literalMoreInfo = '';
  literalSelectOfficeButton = '';
}
