import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class WifiDeviceCmsModel extends CmsModuleModel {
  literalConnected = '';
  literalNoConnected = '';
  literalTitleErrorName = '';
  literalError = '';
  literalErrorName = '';
  literalErrorNameEmpty = '';
  literalSpinnerEditName = '';
  literalBlock = '';
  literalUnlock = '';
  literalTitleOk = '';
  literalSubtitleOkBlock = '';
  literalSubtitleOkUnlock = '';
  literalNoWifi = '';
  literalTitleError = '';
  literalMicroError = '';
  iconPhone = new CmsImageModel();
  iconEdit = new CmsImageModel();
  iconCheck = new CmsImageModel();
  iconClose = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.iconPhone = this.images.findByCid(json['cidIconPhone']);
    this.iconEdit = this.images.findByCid(json['cidIconEdit']);
    this.iconCheck = this.images.findByCid(json['cidIconCheck']);
    this.iconClose = this.images.findByCid(json['cidIconClose']);
  }
}
