import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WifiChangeNamePassCmsModel extends CmsModuleModel {
  literalHeard = '';
  literalTitleChangeName = '';
  literalChangeName = '';
  literalPlaceholderName = '';
  literalButtonName = '';
  literalTitleChangePass = '';
  literalNoChangePass = '';
  literalChangePass = '';
  literalPlaceholderPass = '';
  literalChangePassConfirm = '';
  literalPlaceholderPassConfirm = '';
  literalButtonPassword = '';
  literalGuardarCambios = '';
  literalTitleOk = '';
  literalMessageOk = '';
  literalTitleError = '';
  literalMicroError = '';
  literalMicroErrorPass = '';
  literalSelectWifi = '';
  literalTitleInsertData = '';
  literalMsgInsertData = '';
  literalTitleInvalid = '';
  literalMsgInvalidName = '';
  literalMsgInvalidPassword = '';
  literalMsgInvalidPassword2 = '';
  literalMsgRepitePassword = '';
  urlIconInfo = new CmsImageModel();
  /** The kinds of security whose password may be changed. */
  listaSecurityWifi = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIconInfo = this.images.findByCid(json['cidCmsImageInfo']);
  }
}
