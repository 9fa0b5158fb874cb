import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class ActivateSimCmsModel extends CmsModuleModel {
  literalActiveLineTitle = '';
  literalInput = '';
  literalPlaceHolder = '';
  literalButton = '';
  literalInfoImg = '';
  literalTimeAvailable = '';
  literalSuccessTitle = '';
  literalSuccess = '';
  literalErrorTitle = '';
  literalActivatedError = '';
  literalNumError = '';
  literalMicroError = '';
  imagenReversoTarjeta = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.imagenReversoTarjeta = this.images.findByCid(json['cidImagenReversoTarjeta']);
  }
}
