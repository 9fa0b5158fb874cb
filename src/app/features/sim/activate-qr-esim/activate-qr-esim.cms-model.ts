import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class ActivateQrEsimCmsModel extends CmsModuleModel {
  literalMicroError = '';
  literalTitle = '';
  literalSubtitle = '';
  literalSubtitleImage = '';
  literalDataHead = '';
  literalICC = '';
  literalPIN = '';
  literalPUK = '';
  literalAlertTitle = '';
}
