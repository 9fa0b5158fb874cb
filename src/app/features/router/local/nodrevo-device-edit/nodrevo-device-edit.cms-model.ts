/*
 * Holds the texts of the device form; NodrevoDeviceEditComponent pairs those from literalMobile to
 * literalOther with the device types.
 */
import { CmsModuleModel } from '@app/cms/models/cms-module.model';

export class NodrevoDeviceEditCmsModel extends CmsModuleModel {
  literalSubtitle = '';
  literalSelectType = '';
  literalMobile = '';
  literalTablet = '';
  literalComputer = '';
  literalTv = '';
  literalGame = '';
  literalOther = '';
  literalSelectName = '';
  literalSelectNamePlaceholder = '';
  literalCancel = '';
  literalAccept = '';
}
