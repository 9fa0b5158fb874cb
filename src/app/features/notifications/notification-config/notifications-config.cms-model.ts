import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord, readText } from '@app/shell/json/read-json';

export class NotificationsConfigCmsModel extends CmsModuleModel {
  literalSpinnerLoading = '';
  literalMicroError = '';
  literalOkActivateTitle = '';
  literalOkActivate = '';
  literalOkDeactivateTitle = '';
  literalOkDeactivate = '';
  literalErrorTitle = '';
  literalError = '';
  /** Ids of the channels that the customer may see, separated by commas. */
  listChannesShow = '';
  imgWarning = new CmsImageModel();
  imgError = new CmsImageModel();
  private json: JsonRecord = {};

  /** Each channel has texts of its own, such as "literalTitleAA". */
  textsOf(channelId: string): { title: string; message: string } {
    return {
      title: readText(this.json[`literalTitle${channelId}`]),
      message: readText(this.json[`literalSubtitle${channelId}`]),
    };
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.json = json;
    this.imgWarning = this.images.findByCid(json['cidImgWarning']);
    this.imgError = this.images.findByCid(json['cidImgError']);
  }
}
