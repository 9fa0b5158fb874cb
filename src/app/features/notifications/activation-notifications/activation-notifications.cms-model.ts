import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class ActivationNotificationsCmsModel extends CmsModuleModel {
  literalTitle = '';
  literalButtonAndroid = '';
  literalButtonIos = '';
  cidImageAndroid = '';
  cidImageIos = '';
  /** How many days the customer is left in peace. */
  timeDays = '';
  eventCategory = '';
  eventAction = '';
  eventLabel = '';
  eventCategoryView = '';
  eventActionView = '';
  eventLabelView = '';
}
