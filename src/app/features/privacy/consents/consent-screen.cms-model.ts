import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { Question } from '@app/shell/overlays/alert-content';

/** What the first review and the settings share. */
export class ConsentScreenCmsModel extends CmsModuleModel {
  buttonTitle = '';
  moreInfo = '';
  literalMicroError = '';
  literalSpinner = '';
  literalAlertTitle = '';
  literalAlertSubtitle = '';
  /** The question before leaving without saving. */
  literalErrorTitleSave = '';
  literalErrorSubtitleSave = '';
  literalButtonCancel = '';
  literalButtonLeave = '';
  urlImg = new CmsImageModel();
  urlMoreInfo = new CmsLinkModel();

  get leaveQuestion(): Question {
    return {
      title: this.literalErrorTitleSave,
      message: this.literalErrorSubtitleSave,
      yes: this.literalButtonLeave,
      no: this.literalButtonCancel,
    };
  }

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.urlImg = this.images.findByCid(json['cidImg']);
    this.urlMoreInfo = this.links.findByCid(json['cidMoreInfo']);
  }
}
