import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class FriendPlanEmailCmsModel extends CmsModuleModel {
  literalEmail = '';
  placeHolderEmail = '';
  emailError = '';
  literalError = '';
  literalSuccess = '';
  literalLoadingEmail = '';
  literalButtonSend = '';
  literalButtonCancel = '';
  literalButtonAgainSend = '';
}
