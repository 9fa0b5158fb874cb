import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ListApplicationsByPurposeOpenGatewayCmsModel extends CmsModuleModel {
  literalLoading = '';
  literalMicroError = '';
  literalNoApplications = '';
  literalButtonDeactivateAll = '';
  literalButtonActivateAll = '';
  literalActivated = '';
  literalDesactivated = '';
  literalPending = '';
  literalButtonDeactivateConsent = '';
  literalButtonActivateConsent = '';
  activate = '';
  desactivate = '';
  activated = '';
  desactivated = '';
  /** "$1" is the action, "$2" the purpose, "$3" the application. */
  titleConfirm = '';
  titleConfirmAll = '';
  /** "$1" is the purpose, "$2" its new state, "$3" the application. */
  titleOk = '';
  titleConfirmAllOk = '';
  /** "$1" is the line. */
  messageConfirm = '';
  messageConfirmAll = '';
  messageOk = '';
  buttonCancelConfirm = '';
  buttonAceptConfirm = '';
  titleKo = '';
  messageKo = '';
  titleMsgError = '';
  messageModalError = '';
  cmsImageError = new CmsImageModel();

  /** The word for switching on or off. */
  getStatus(isOn: boolean): string {
    return isOn ? this.activate : this.desactivate;
  }

  /** The word for being on or off. */
  getLiteralStatus(isOn: boolean): string {
    return isOn ? this.activated : this.desactivated;
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.cmsImageError = this.images.findByCid(json['cidImageError']);
  }
}
