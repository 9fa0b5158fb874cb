import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class InfoAboutVersionCmsModel extends CmsModuleModel {
  literalVersion = '';
  /** What a browser shows, where no app is installed. */
  numVersion = '';
}
