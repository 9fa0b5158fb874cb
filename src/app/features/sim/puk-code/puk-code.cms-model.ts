import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class PukCodeCmsModel extends CmsModuleModel {
  literalPukCode = '';
}
