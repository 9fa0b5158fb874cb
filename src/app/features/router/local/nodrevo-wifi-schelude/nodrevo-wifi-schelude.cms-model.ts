import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class NodrevoWifiScheludeCmsModel extends CmsModuleModel {
  literalTitle = '';
  literalToggle = '';
  explainText = '';
  literalButton = '';
  ruleFromText = '';
  ruleUntilText = '';
  ruleDaysText = '';
  popupCreateTitle = '';
  popupCreateMessage = '';
  popupCreateFrom = '';
  popupCreateUntil = '';
  popupButtonAddNewScheduleRule = '';
  popupErrorTitle = '';
  popupErrorMessageDays = '';
  popupErrorMessageHours = '';
  alertEditTimeGapKOMessage = '';
  popoverText1 = '';
  popoverText2 = '';
  alertActivationTitle = '';
  alertActivationMessage = '';
  alertSetWifiScheduleAPIOKTitle = '';
  alertSetWifiScheduleAPIOKMessage = '';
  alertConfirmAddTitle = '';
  alertConfirmAddMessage = '';
  alertAddWifiScheduleRuleAPIOK = '';
  alertDeleteScheduleRuleOKTitle = '';
  alertDeleteScheduleRuleOKMessage = '';
  popupConfirmationDeleteTitle = '';
  popupConfirmationDeleteMessage = '';
  popupConfirmationDeleteButtonOk = '';
  popupConfirmationDeleteButtonKo = '';
  alertErrorTitle = '';
  alertErrorMessage = '';
  /** Stands under the switch where another band sends the same name. */
  literalOtherBand = `Tu router tiene otra red «$1», que este horario no apaga. Para dejar un dispositivo sin ninguna, ponle
    un horario propio en «Dispositivos».`;
  imageTrash = new CmsImageModel();
  popoverImageIcon1 = new CmsImageModel();
  popoverImageIcon2 = new CmsImageModel();
  /** The schedule of one device, not that of the Wi-Fi. */
  isDevice = false;

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imageTrash = this.images.findByCid(json['cidImageTrash']);
    this.popoverImageIcon1 = this.images.findByCid(json['popoverCidImageIcon1']);
    this.popoverImageIcon2 = this.images.findByCid(json['popoverCidImageIcon2']);
  }
}
