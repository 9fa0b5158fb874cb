import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { environment } from '@env';

/** Its `configForms` hold one questionnaire for each channel id. */
export class FeedBackCancelChannelCmsModel extends CmsModuleModel {
  literalParagraphInit = '';
  literalParagraphEnd = '';
  /** The page's title after sending. */
  titleEnd = '';
  literalBtnSend = '';
  literalBtnNotSend = '';
  literalBtnClose = '';
  literalError = '';
  literalWarning = '';
  literalCharacters = '';
  maxCharacters = '';
  placeHolderAnswer = '';
  urlCancel = '';
  urlIconInfo = '';

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    const { localIconsPath } = environment;
    this.urlCancel = this.images.findByCid(json['cidImageCancel']).url || `${localIconsPath}img_cancel.svg`;
    this.urlIconInfo = this.images.findByCid(json['cidIconWarning']).url || `${localIconsPath}ic_info.svg`;
  }
}
