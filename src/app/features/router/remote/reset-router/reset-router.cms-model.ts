import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class ResetRouterCmsModel extends CmsModuleModel {
  literalBotonReset = '';
  literalSpinner = '';
  literalTitleOk = '';
  literalSubtitleOk = '';
  literalTitleError = '';
  literalSubtitleError = '';
}
