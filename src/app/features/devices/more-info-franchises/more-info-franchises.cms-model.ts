import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class MoreInfoFranchisesCmsModel extends CmsModuleModel {
  /** Stands for an amount that the page wasn't told. */
  defaultAmount = 'N/A';
}
