import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { environment } from '@env';

export class EndUnsubscribeServiceCmsModel extends CmsModuleModel {
  paragraphWithPhoneNumberIntro = '';
  paragraphWithoutPhoneNumberIntro = '';
  btnLiteralEdit = '';
  btnNotPhoneNumber = '';
  placeHolderNotPhoneNumber = '';
  literalErrorFormatNumber = '';
  btnLiteralCancel = '';
  btnLiteralSave = '';
  titleAlertUpdateNumber = '';
  msjAlertUpdateNumber = '';
  titleAlertError = '';
  msjAlertError = '';
  paragraphInfo = '';
  urlImageEndService = '';
  urlIconEditPhoneNumber = '';
  urlIconInfo = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const imageOf = (key: string, own: string) =>
      this.images.findByCid(json[key]).url || environment.localIconsPath + own;
    this.urlImageEndService = imageOf('cidImageEndService', 'end_image_service.svg');
    this.urlIconEditPhoneNumber = imageOf('cidIconEditNumber', 'ic_editar_v2.svg');
    this.urlIconInfo = imageOf('cidIconInfo', 'ic_info.svg');
  }
}
