import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class PersonalDataCmsModel extends CmsModuleModel {
  literalName = '';
  literalWzqIdType = '';
  literalSpinnerActualizando = '';

  literalPhone = '';
  literalNoPhoneNumber = '';
  literalEditTelephoneNumberInfo = '';
  literalTitleEditTelephoneNumber = '';
  literalPlaceholderTelephoneNumberEdit = '';
  literalMinimumLengthTelephoneNumber = '';
  literalNotNationalTelephoneNumber = '';
  literalButtonSavePutTelephoneNumber = '';
  literalButtonCancelPutTelephoneNumber = '';
  literalAlertTitlePutTelephoneNumber = '';
  literalAlertSubtitlePutTelephoneNumber = '';
  literalAlertTitleErrorPutTelephoneNumber = '';
  literalMicroErrorPutTelephoneNumber = '';

  literalEmail = '';
  literalNoEmail = '';
  literalTitleEditEmail = '';
  literalPlaceholderEmailEdit = '';
  /** An e-mail address shorter than this is not complained about yet. */
  sizeEmailErrorFormat = 4;
  literalErrorFormatSubtitle = '';
  literalButtonSavePutEmail = '';
  literalButtonCancelPutEmail = '';
  /** These four tell how the change of the e-mail address ended. */
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  literalAlertTitleError = '';
  literalMicroError = '';

  iconMinus = new CmsImageModel();
  iconMore = new CmsImageModel();
  iconEdit = new CmsImageModel();
  iconClose = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    for (const icon of ['iconMinus', 'iconMore', 'iconEdit', 'iconClose'] as const)
      this[icon] = this.images.findByCid(json[icon]);
  }
}
