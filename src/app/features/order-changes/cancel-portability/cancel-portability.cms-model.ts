import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';

export class CancelPortabilityCmsModel extends CmsModuleModel {
  infoText1 = '';
  /** Labels of name, document, number, day of the portability, deadline and penalty. */
  inputTitle1 = '';
  inputTitle2 = '';
  inputTitle3 = '';
  inputTitle4 = '';
  inputTitle5 = '';
  inputTitle6 = '';
  /** Cancels. */
  buttonTitle1 = '';
  /** Stands in its place after the deadline. */
  buttonTitle2 = '';
  literalLoadingSpinner = '';
  alertTitle = '';
  alertSubtitle = '';
  alertTitle1262 = '';
  alertSubtitle1262 = '';
  alertSubtitle1356 = '';
  alertTitleError = '';
  alertSubtitleError = '';
  literalTitleClosed = '';
  literalClosed = '';
  urlIcon = new CmsImageModel();

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlIcon = this.images.findByCid(json['icon']);
  }
}
