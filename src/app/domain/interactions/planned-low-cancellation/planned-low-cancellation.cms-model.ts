/*
 * Gives the notice of a planned leave its texts, empty by default, and a switch that starts off,
 * so the button shows only when turned on.
 */
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class PlannedLowCancellationCmsModel extends CmsModuleModel {
  literalDateLeave = '';
  literalEndDate = '';
  stateButtonCancelPlanned = false;
  literalCancelPlannedLeaveButtonName = '';
  literalCancelPlannedLeaveTitle = '';
  literalCancelPlannedLeaveText = '';
  literalCancelPlannedLeaveButtonKO = '';
  literalCancelPlannedLeaveButtonOK = '';
  literalCancelPlannedOKTitle = '';
  literalCancelPlannedOKMessage = '';
  literalCancelPlannedKOTitle = '';
  literalCancelPlannedKOMessage = '';
}
