import { CmsModuleModel } from '@app/cms/models/cms-module.model';

/** Read from the module of the block that shows the chart. */
export class InvoicesGraphicCmsModel extends CmsModuleModel {
  literalSpinner = '';
  literalNoBills = '';
  literalMicroError = '';
}
