import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** All texts but the buttons' are HTML. */
export class LogoutCmsModel extends CmsModuleModel {
  logoutWarning = '';
  logoutForward = '';
  logoutUserAndPassword = '';
  logoutNotifications = '';
  logoutQuestion = '';
  logoutLeaveApp = '';
  logoutClose = '';
  imagenLogginOutWarning = new CmsImageModel();
  imagenLogginOutLock = new CmsImageModel();
  imagenLogginOutEnvelope = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imagenLogginOutWarning = this.images.findByCid(json['cidImagenLogginOutWarning']);
    this.imagenLogginOutLock = this.images.findByCid(json['cidImagenLogginOutLock']);
    this.imagenLogginOutEnvelope = this.images.findByCid(json['cidImagenLogginOutEnvelope']);
  }
}
