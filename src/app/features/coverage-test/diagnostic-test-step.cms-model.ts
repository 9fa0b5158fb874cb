import { CmsModuleModel } from '@app/cms/models/cms-module.model';

/** The head of every step. Editors do the numbering: the two address steps are alternatives. */
export class DiagnosticTestStepCmsModel extends CmsModuleModel {
  literalStep = '';
  stepNumber = 0;
  totalStep = 0;
}
