import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class SimManagementCmsModel extends CmsModuleModel {
  literalTitle = '';
  literalSubtitle = '';
  literalICC = '';
  literalPIN = '';
  literalPUK = '';
  literalShowData = '';
  literalHideData = '';
  literalError = '';
}
